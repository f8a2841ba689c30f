/**
 * Checks the value of a form's field: returns the message to show under it, or nothing when the value passes. A field
 * is checked again whenever it gets another list, so prefer a constant or `useMemo`.
 */
export type FieldValidator<Value = string | undefined> = (value: Value) => string | undefined;
