/**
 * The time limit, in milliseconds, for a login or a pricing state request. Other calls wait for these two, so
 * one that never got a response would block them all.
 */
export const BLOCKING_CALL_TIME_LIMIT = 30_000;
