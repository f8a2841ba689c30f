/**
 * Displays a field's value differently from how it is stored: a card number in groups, a phone number with
 * brackets.
 */
export type FieldFormatter = {
  /** What is shown for the stored value. */
  internalToVisual(value: string): string;
  /** What is stored for the typed text. */
  visualToInternal(text: string): string;
};
