import { showAlert } from './alert';

export const AppReviewModule = {
  async requestReview(): Promise<void> {
    showAlert('Rate this app', 'A phone may now ask for a rating.');
  },
};
