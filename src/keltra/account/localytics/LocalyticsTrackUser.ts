import { Signal0 } from "zsignal/Signal";

/** Tells the usage analytics who has signed in. */
export class LocalyticsTrackUser extends Signal0 {}
