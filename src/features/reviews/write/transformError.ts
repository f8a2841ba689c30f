import type { ReviewFieldWithError } from '@client/contract/catalog/review';
import { ReviewValidationError } from '@client/contract/errors/typedErrors';

/** One message for the whole form, or messages by field key. */
export type SubmitError = string | Record<string, string>;

const submissionFailed = 'There was an error with your review submission';

function describeRefusal({ error }: ReviewFieldWithError) {
  const words = error?.detail?.profanity;
  return words
    ? `One or more words were flagged by our profanity/restricted word filter: ${words.join(', ')}`
    : 'Validation error';
}

/** What the form says about a failed submission. `canShowMessage` returns whether a field has a place for one. */
export function transformError(error: unknown, canShowMessage: (key: string) => boolean): SubmitError {
  if (!(error instanceof ReviewValidationError)) return submissionFailed;
  const { fields = [] } = (error.data ?? {}) as { fields?: ReviewFieldWithError[] };
  const refused = fields.filter(({ key }) => key);
  if (refused.length === 0) return 'There was an error during validation';
  const shown = refused.filter(({ key }) => canShowMessage(key));
  if (shown.length === 0) return submissionFailed;
  return Object.fromEntries(shown.map((field) => [field.key, describeRefusal(field)]));
}
