import { sha1 } from './sha1';

/** By which other services know a customer without his address; nothing for a customer without one. */
export const hashEmail = (email: string | undefined): string | undefined =>
  email ? sha1(email.trim().toLowerCase()) : undefined;
