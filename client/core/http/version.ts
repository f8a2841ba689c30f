/** The version of this library; the API is told with every request. */
export const version = '33.0.0';
