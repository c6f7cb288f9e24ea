/** The app's one record of settings, as the request for it answers. The service client says what is in it. */
export abstract class Config {
  /** Whether the app can start with it. */
  abstract isComplete(): boolean;
}
