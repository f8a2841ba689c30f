import { Share } from 'react-native';

export interface ShareRequest {
  message: string;
  /** The sheet's title on Android. */
  title: string;
  /** The subject, if the user shares by e-mail. */
  subject: string;
}

export interface ShareResult {
  /** False if the user dismissed the sheet. Android never reports that. */
  success: boolean;
  /** On iOS, what the user chose to share with. */
  message?: string;
}

/** Lets the user share a text with another app. */
export async function openShareSheet({ message, title, subject }: ShareRequest): Promise<ShareResult> {
  const result = await Share.share({ message, title }, { subject, dialogTitle: title });
  return {
    success: result.action === Share.sharedAction,
    message: result.activityType ?? undefined,
  };
}
