export const Calendar = {
  days: ["Sunday", "Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday"] as const,
  months: [
    "January",
    "February",
    "March",
    "April",
    "May",
    "June",
    "July",
    "August",
    "September",
    "October",
    "November",
    "December",
  ] as const,

  getDayLabel(date: Date): string {
    return Calendar.days[date.getDay()]!;
  },

  getMonthLabel(date: Date): string {
    return Calendar.months[date.getMonth()]!;
  },

  /** As in "March 5, 2024". */
  getDateLabel(date: Date): string {
    return `${Calendar.getMonthLabel(date)} ${date.getDate()}, ${date.getFullYear()}`;
  },
};
