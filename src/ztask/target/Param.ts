export interface BuildParams {
  width: number;
  variant: "mobile" | "tablet";
  version: string;
  app: string;
  height: number;
  target: string;
  title: string;
  baseUrl: string;
  build: string;
}

/** Filled in by the build tool. */
declare const BUILD_PARAMS: BuildParams | undefined;
declare const BUILD_IS_DEVELOPMENT: boolean | undefined;

/** Whether `npm start` made this build, whose `Console` prints. What it guards stays out of the packaged scripts. */
export const isDevelopment = typeof BUILD_IS_DEVELOPMENT !== "undefined" && BUILD_IS_DEVELOPMENT;

const params = typeof BUILD_PARAMS === "undefined" ? null : BUILD_PARAMS;

/** The parameters this build was made with. */
export class Param {
  static get isAvailable(): boolean {
    return params !== null;
  }

  static get<K extends keyof BuildParams>(key: K): BuildParams[K] {
    if (!params) throw new Error("ztask params not available!");
    return params[key];
  }
}

/** What differs between the two builds, both columns side by side. */
export function forBuild<T>(values: { phone: T; tablet: T }): T {
  return params?.variant === "tablet" ? values.tablet : values.phone;
}
