/** The phone's own sheet that asks for a rating. The phone decides whether it really shows it, and never tells. */
export const AppReviewModule = {
  async requestReview(): Promise<void> {
    await (await import('expo-store-review')).requestReview();
  },
};
