/** They open a user's account or order to whoever has the link. */
const secrets = /([?&](?:resetKey|krypto|transactionId|validationMap)=)[^&#]*/gi;

/** The address as logs and analytics may know it. */
export const redactUrl = (url: string): string => url.replace(secrets, '$1<redacted>');
