/** The app's one record of settings, as the request for it answers. The service client says what is in it. */
export abstract class Config {}
