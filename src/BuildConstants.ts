import * as BuildConstants from "buildKeys";

/** The build's keys. Those of the native plug-ins stay with the plug-ins. */
export { BuildConstants };
