import { sha1 } from './sha1';

/** Identifies a customer to other services without revealing their e-mail; undefined if they have none. */
export const hashEmail = (email: string | undefined): string | undefined =>
  email ? sha1(email.trim().toLowerCase()) : undefined;
