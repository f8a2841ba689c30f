/** These parameters open a user's account or order to whoever has the link. */
const secrets = /([?&](?:resetKey|krypto|transactionId|validationMap)=)[^&#]*/gi;

/** Returns the URL with its secrets masked, for logs and analytics. */
export const redactUrl = (url: string): string => url.replace(secrets, '$1<redacted>');
