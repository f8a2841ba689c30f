/** What screen readers say where a press opens the store's details. */
export const storeInfoHint = 'Double tap to see store info screen';
