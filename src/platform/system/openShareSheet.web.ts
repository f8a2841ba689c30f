import { showAlert } from './alert';
import { copyText } from './copyText';
import type { ShareRequest, ShareResult } from './openShareSheet';

/** Few browsers have a share sheet, so the text goes to the clipboard. */
export async function openShareSheet({ message, title }: ShareRequest): Promise<ShareResult> {
  await copyText(message);
  showAlert(title, `Copied to the clipboard:\n\n${message}`);
  return { success: true };
}
