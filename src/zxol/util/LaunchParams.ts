import { parameters } from "zcore/util/QueryStrings";

/** Switches for trying the app, which are added to its address: "?no-cache". */
export const LaunchParams = {
  /** Pages and the site map come from files of the app. */
  useStubPages: parameters.has("stub-pages"),
  /** Every request and picture gets an address that no cache knows. */
  useCacheBuster: parameters.has("no-cache"),
};
