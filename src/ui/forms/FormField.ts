/** One field of a form, as `useField` gives it and as the components that draw fields take it. */
export type FormField<Value> = {
  readonly value: Value;
  /** The messages of all checks that the value fails. */
  readonly errors: readonly string[];
  readonly isValid: boolean;
  /** Has the keyboard, or is to take it. */
  readonly focused: boolean;
  readonly blurred: boolean;
  /** Has had the keyboard at least once. */
  readonly touched: boolean;
  /** "next" where the return key moves on to another field. */
  readonly keyEnterType: 'next' | undefined;
  setValue(value: Value): void;
  onFocus(callback?: () => void): void;
  onBlur(callback?: () => void): void;
  onPressKeyEnter(): void;
  /** See `useFollowed`. */
  subscribe(listener: () => void): () => void;
};
