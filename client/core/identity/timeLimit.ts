/**
 * The time limit, in milliseconds, for each request of a login or logout, and for the pricing state. Other calls
 * wait for these, so one that never got a response would block them all.
 */
export const BLOCKING_CALL_TIME_LIMIT = 30_000;
