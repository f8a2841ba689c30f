/** Stands for the user's default store where a store is expected. */
export const DEFAULT_STORE_IDENTIFIER = 'default';
