import { showAlert } from '../system/alert';
import { recordCalls } from './recordCalls';

/** The chat with customer support. */
export const LiveChatModule = recordCalls('Live Chat', {
  startChat(_firstName: string | undefined, _lastName: string | undefined, _email: string | undefined) {
    showAlert('Live Chat', 'The chat is not part of this build.');
  },
});
