/** What the service lays down for every app. */
export interface ServerConfiguration {
  readonly InternalVersion?: string | number;
  readonly MaxDevicesPerUserAccount?: number;
  readonly MaxRegistrationsPerMonth?: number;
  readonly MaxDeregistrationsPerMonth?: number;
  /** The length of that "month". */
  readonly PeriodDays?: number;
  /** Seconds between two signs of life of the player. */
  readonly HeartbeatFrequency?: number;
  /** Who stops this close to the end has watched the film. */
  readonly ResumePointRecordEnd?: number;
}
