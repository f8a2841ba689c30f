/** Attribution fields, in a block for each version of them. */
type AttributionDetails = Record<string, Record<string, string>>;

/** Tells which advertisement in the App Store led to the installation. Its SDK is not part of this build. */
export const searchAds = {
  getAttributionDetails: async (): Promise<AttributionDetails | undefined> => undefined,
};
