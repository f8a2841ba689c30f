/** A placeholder for the user's default store, accepted wherever a store is expected. */
export const DEFAULT_STORE_IDENTIFIER = 'default';
