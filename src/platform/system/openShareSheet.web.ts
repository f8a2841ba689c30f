import { showAlert } from './alert';
import { copyText } from './copyText';
import type { ShareRequest, ShareResult } from './openShareSheet';

/** Few browsers have a share sheet, so the text goes to the clipboard. */
export async function openShareSheet({ message, subject }: ShareRequest): Promise<ShareResult> {
  await copyText(message);
  // The title may be the message itself.
  showAlert(subject, `Copied to the clipboard:\n\n${message}`);
  return { success: true };
}
