/**
 * Milliseconds that a login or a request for the pricing state may take. Other calls wait for these two, so one that
 * never got an answer would block them all.
 */
export const BLOCKING_CALL_TIME_LIMIT = 30_000;
