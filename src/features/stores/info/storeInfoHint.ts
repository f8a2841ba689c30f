/** What screen readers say of each text of a store's card. */
export const storeInfoHint = 'Double tap to see store info screen';
