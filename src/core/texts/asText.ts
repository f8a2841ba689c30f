/**
 * Returns a record's text, or "" when it is missing or of another type. Records arrive unchecked, and the error
 * boundary doesn't cover press handlers or what is passed to native views.
 */
export const asText = (value: unknown): string => (typeof value === 'string' ? value : '');
