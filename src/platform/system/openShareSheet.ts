import { Share } from 'react-native';

export interface ShareRequest {
  message: string;
  /** Heads the sheet on Android. */
  title: string;
  /** Of the mail, when the user sends one. */
  subject: string;
}

export interface ShareAnswer {
  /** False when the user has closed the sheet. Android never tells. */
  success: boolean;
  /** On iOS, what the user chose to share with. */
  message?: string;
}

/** Lets the user hand a text to another app. */
export async function openShareSheet({ message, title, subject }: ShareRequest): Promise<ShareAnswer> {
  const answer = await Share.share({ message, title }, { subject, dialogTitle: title });
  return {
    success: answer.action === Share.sharedAction,
    message: answer.activityType ?? undefined,
  };
}
