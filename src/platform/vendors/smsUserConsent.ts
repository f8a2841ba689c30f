import { recordCalls } from './recordCalls';

/**
 * Android's reader of one-time codes, which asks the user before it hands over a text message. Without its SDK no code
 * arrives here, and the keyboard offers it to the field instead.
 */
export const smsUserConsent = recordCalls('SMS User Consent', {
  /** Returns the function that stops listening. */
  listenForCodes: (_length: number, _onCode: (code: string) => void) => () => {},
});
