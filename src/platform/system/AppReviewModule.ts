/** The system's rating prompt. The phone decides whether to show it, and never reports whether it did. */
export const AppReviewModule = {
  async requestReview(): Promise<void> {
    await (await import('expo-store-review')).requestReview();
  },
};
