import { Calendar } from "store/api/util/Calendar";
import { enumeration, type EnumOf } from "zcore/Enum";
import { swappable } from "zcore/swappable";
import { counted } from "zcore/util/Strings";

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

/** The largest unit in which a remaining time is told. */
export const TimePrecision = enumeration({ Minute: null, Hour: null, Day: null, Month: null, Year: null });
export type TimePrecision = EnumOf<typeof TimePrecision>;

/** Dates as badges and rows tell them, in local time. */
export class DateFormatterImpl {
  constructor(private readonly now: () => number = Date.now) {}

  formatDayName(day: number): string {
    return Calendar.days[day] ?? "";
  }

  formatMonthName(month: number): string {
    return Calendar.months[month] ?? "";
  }

  formatStartTime(date: Date): string {
    return this.formatTime(date);
  }

  formatTime(date: Date): string {
    const hours = date.getHours();
    return `${hours % 12 || 12}:${twoDigits(date.getMinutes())} ${hours < 12 ? "AM" : "PM"}`;
  }

  /** A badge such as "New" for an offer that runs from start to end; empty when there is nothing to say. */
  formatContextualBadge(start: Date | null, end: Date | null): string {
    const now = this.now();
    const midnight = this.midnight();
    const startTime = start?.getTime() ?? -Infinity;
    const endTime = end?.getTime() ?? Infinity;
    const endsBefore = (time: number) => endTime < time;
    const startsFrom = (time: number) => startTime >= time;
    if (startTime >= endTime || endTime <= now) return this.formatExpired();
    return (
      (endsBefore(now + DAY) && this.formatExpiresToday()) ||
      (endsBefore(midnight + 7 * DAY) && this.formatExpiresThisWeek()) ||
      (startsFrom(midnight) && this.formatAddedToday()) ||
      (startsFrom(midnight - 7 * DAY) && this.formatAddedThisWeek()) ||
      ""
    );
  }

  formatExpired(): string {
    return "Expired";
  }

  formatExpiresToday(): string {
    return this.formatExpiresThisWeek();
  }

  formatExpiresThisWeek(): string {
    return "Last Chance";
  }

  formatAddedToday(): string {
    return "New";
  }

  formatAddedThisWeek(): string {
    return "Just Added";
  }

  /** The time until the date in its largest unit; empty when that unit is larger than the precision. */
  formatRemainingTime(date: Date, precision: TimePrecision = TimePrecision.Year): string {
    const remaining = date.getTime() - this.now();
    if (remaining <= 0) return this.formatExpired();
    const days = remaining / DAY;
    const months = days / 30.416;
    const allows = (unit: TimePrecision) => precision.index >= unit.index;
    if (months >= 12) return allows(TimePrecision.Year) ? this.formatYears() : "";
    if (days >= 28) return allows(TimePrecision.Month) ? this.formatMonths(Math.max(1, months)) : "";
    if (days >= 2) return allows(TimePrecision.Day) ? this.formatDays(days) : "";
    const hours = remaining / HOUR;
    if (hours >= 2) return allows(TimePrecision.Hour) ? this.formatHours(hours) : "";
    return this.formatMinutes(Math.max(1, remaining / MINUTE));
  }

  formatYears(): string {
    return "1+ Years";
  }

  formatMonths(months: number): string {
    return counted(Math.floor(months), "Month");
  }

  formatDays(days: number): string {
    return counted(Math.floor(days), "Day");
  }

  formatHours(hours: number): string {
    return counted(Math.floor(hours), "Hour");
  }

  formatMinutes(minutes: number): string {
    return counted(Math.floor(minutes), "Minute");
  }

  /** When a programme is on: the farther away, the more of its date. */
  formatBroadcastDate(start: Date, end: Date): string {
    const now = new Date(this.now());
    const midnight = this.midnight();
    if (now >= end) return this.formatDateExpired();
    if (start <= now) return this.formatDateForNowOn();
    if (start.getTime() < midnight + DAY) return this.formatDateForToday(start);
    if (start.getTime() < midnight + 7 * DAY) return this.formatDateForCurrentWeek(start);
    if (start.getFullYear() !== now.getFullYear()) return this.formatDateForFutureYear(start);
    if (start.getMonth() === now.getMonth()) return this.formatDateForCurrentMonth(start);
    return this.formatDateForCurrentYear(start);
  }

  formatDateExpired(): string {
    return "";
  }

  formatDateForNowOn(): string {
    return "Now on";
  }

  formatDateForToday(date: Date): string {
    return this.formatTime(date);
  }

  formatDateForCurrentWeek(date: Date): string {
    return `${this.formatDayName(date.getDay())} ${this.formatTime(date)}`;
  }

  formatDateForCurrentMonth(date: Date): string {
    return `${this.formatDayName(date.getDay())} ${twoDigits(date.getDate())} - ${this.formatTime(date)}`;
  }

  formatDateForCurrentYear(date: Date): string {
    return `${date.getDate()} ${this.formatMonthName(date.getMonth())} - ${this.formatTime(date)}`;
  }

  formatDateForFutureYear(date: Date): string {
    const month = this.formatMonthName(date.getMonth());
    return `${date.getDate()} ${month} ${date.getFullYear()} - ${this.formatTime(date)}`;
  }

  private midnight(): number {
    return new Date(this.now()).setHours(0, 0, 0, 0);
  }
}

export const DateFormatter = swappable(new DateFormatterImpl());

function twoDigits(number: number): string {
  return String(number).padStart(2, "0");
}
