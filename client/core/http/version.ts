/** The version of this library, sent with every request. */
export const version = '33.0.0';
