/** The service's configuration, which is the same for every app. */
export interface ServerConfiguration {
  readonly InternalVersion?: string | number;
  readonly MaxDevicesPerUserAccount?: number;
  readonly MaxRegistrationsPerMonth?: number;
  readonly MaxDeregistrationsPerMonth?: number;
  /** The length of the "month" in which registrations are counted. */
  readonly PeriodDays?: number;
  /** Seconds between two heartbeats of the player. */
  readonly HeartbeatFrequency?: number;
  /** Seconds before the end from which on a film counts as watched. */
  readonly ResumePointRecordEnd?: number;
}
