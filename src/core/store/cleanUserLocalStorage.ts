import { createAction } from '@reduxjs/toolkit';

/** Resets the outgoing user's state before another user takes over. */
export const cleanUserLocalStorage = createAction('CLEAN_LOCAL_STORAGE');
