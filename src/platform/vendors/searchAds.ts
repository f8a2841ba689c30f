/** Attribution fields, grouped by version. */
type AttributionDetails = Record<string, Record<string, string>>;

/** Reports which App Store ad led to the install. Its SDK is not part of this build. */
export const searchAds = {
  getAttributionDetails: async (): Promise<AttributionDetails | undefined> => undefined,
};
