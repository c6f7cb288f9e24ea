/** How advertisements are asked for, throughout the app. */
export const Config = {
  /** Stands before the addresses that are to go through it; null for none. */
  proxy: null as string | null,
  proxyVmap: true,
  proxyVast: true,
  proxyTracking: true,
};
