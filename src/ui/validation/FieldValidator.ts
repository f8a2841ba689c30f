/**
 * Checks the value of a form's field: gives the message to show under it, or nothing when the value passes. Keep a list
 * of them in a constant or in `useMemo`: a field is checked again when it gets another list.
 */
export type FieldValidator<Value = string | undefined> = (value: Value) => string | undefined;
