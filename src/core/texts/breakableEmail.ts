/** Lets a line end before the "@" of an e-mail address. Otherwise a long one is broken anywhere, as in "ann@example.c" and "om". */
export const breakableEmail = (email = '') => email.replace('@', '\u200b@');
