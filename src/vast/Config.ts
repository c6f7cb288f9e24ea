/** How advertisements are asked for, throughout the app. */
export const Config = {
  /** The versions of ad documents that can be read: from this one on, and below the other. */
  versionMin: 2,
  versionMaxExclusive: 4,
  /** How many documents may lead to a single ad. */
  maxWrapperDepth: 10,
  /** In seconds, for one document and for all that lead to a break's ads. */
  maxRequestDuration: 3,
  maxTotalRequestsDuration: 7,
  /** Stands before the addresses that are to go through it; null for none. */
  proxy: null as string | null,
  proxyVmap: true,
  proxyVast: true,
  proxyTracking: true,
  /** Whether a spare ad may take the place of one that led to nothing, and of one that failed. */
  fallbackOnNoAd: true,
  fallbackOnAdError: true,
};
