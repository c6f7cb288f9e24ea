import type { DeviceModel } from "store/api/device/DeviceModel";

const DAY = 86_400_000;

export interface TimeWindow {
  readonly start: Date;
  readonly end: Date;
}

/** How many devices an account may register and give up within a period. -1 is no limit. */
export class DeviceRegistrationRules {
  /** The limit at any one time, which the playback checks and the account's screens enforce. */
  maxRegisteredDevices = -1;
  maxRegistrationsPerPeriod = -1;
  maxDeregistrationsPerPeriod = -1;
  registrationPeriodInDays = -1;
  deregistrationPeriodInDays = -1;
  deviceModel: DeviceModel | null = null;
  /** Whether devices have to be registered at all. */
  enabled = true;

  static daysToMillisecond(days: number): number {
    return days * DAY;
  }

  canRegisterDevice(): boolean {
    return this.maxRegistrationsPerPeriod === -1 || this.numRegistrationsRemainingInPeriod > 0;
  }

  canDeregisterDevice(): boolean {
    return this.maxDeregistrationsPerPeriod === -1 || this.numDeregistrationsRemainingInPeriod > 0;
  }

  get numRegistrationsRemainingInPeriod(): number {
    const most = this.maxRegistrationsPerPeriod;
    return most === -1 ? -1 : most - this.numRegistrationsInPastPeriod;
  }

  get numDeregistrationsRemainingInPeriod(): number {
    const most = this.maxDeregistrationsPerPeriod;
    return most === -1 ? -1 : most - this.numDeregistrationsInPastPeriod;
  }

  get numRegistrationsInPastPeriod(): number {
    return this.datesSince(this.registrationPeriodInDays, true).length;
  }

  get numDeregistrationsInPastPeriod(): number {
    return this.datesSince(this.deregistrationPeriodInDays, false).length;
  }

  get currentRegistrationWindow(): TimeWindow {
    return this.getWindow(this.registrationPeriodInDays, true);
  }

  get currentDeregistrationWindow(): TimeWindow {
    return this.getWindow(this.deregistrationPeriodInDays, false);
  }

  /** The time from the oldest registration (or deregistration) that still counts until it no longer does. */
  getWindow(days: number, registrations: boolean): TimeWindow {
    const start = Math.min(Date.now(), ...this.datesSince(days, registrations));
    return { start: new Date(start), end: new Date(start + days * DAY) };
  }

  /** In milliseconds; -1 for a period that is not set, so that everything counts. */
  getPeriodStart(days: number): number {
    return days === -1 ? -1 : Date.now() - days * DAY;
  }

  private datesSince(days: number, registrations: boolean): number[] {
    const start = this.getPeriodStart(days);
    const model = this.deviceModel;
    const dates = registrations
      ? model?.registeredDevices.map((device) => device.registeredDate)
      : model?.deregisteredDevices.map((device) => device.deregisteredDate);
    return (dates ?? []).map((date) => date?.getTime() ?? -Infinity).filter((time) => time >= start);
  }
}
