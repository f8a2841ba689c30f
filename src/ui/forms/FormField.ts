/** One form field, as returned by `useField` and passed to the field components. */
export type FormField<Value> = {
  readonly value: Value;
  /** The messages of all checks that the value fails. */
  readonly errors: readonly string[];
  readonly isValid: boolean;
  /** The field has the focus, or is about to receive it. */
  readonly focused: boolean;
  readonly blurred: boolean;
  /** The field has had the focus at least once. */
  readonly touched: boolean;
  /** "next" where the return key moves on to another field. */
  readonly keyEnterType: 'next' | undefined;
  setValue(value: Value): void;
  /** The form counts as invalid while one of its fields waits for a value, such as the address of a picked place. */
  setWaiting(isWaiting: boolean): void;
  onFocus(callback?: () => void): void;
  onBlur(callback?: () => void): void;
  onPressKeyEnter(): void;
  /** See `useFollowed`. */
  subscribe(listener: () => void): () => void;
};
