/**
 * Undoes the `flex: 1` of `LoadingIndicator`, `TouchableBlock` or `RadioButton`, so that it is as large as its content.
 * `flex: 0` is enough on a phone, but a browser reads it as a basis of 0 and may collapse the view.
 */
export const ownSize = { flex: 0, flexBasis: 'auto' } as const;
