/**
 * One request from the app. Its headers and body are unmasked, including passwords, tokens and card numbers.
 */
export interface JournalEntry {
  /** ISO 8601 */
  time: string;
  method: string;
  /** As the app sent it: `https://<host>/<path>?<query>` */
  url: string;
  headers: Record<string, string | string[] | undefined>;
  /** JSON as parsed, anything else as text. */
  body?: unknown;
  /** Absent while the response is pending; "cut" by a rule, or "aborted" by the app. */
  status?: number | 'cut' | 'aborted';
}
