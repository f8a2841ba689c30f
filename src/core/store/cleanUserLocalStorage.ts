import { createAction } from '@reduxjs/toolkit';

/** Resets the outgoing user's state before another user takes over. */
export const cleanUserLocalStorage = createAction('CLEAN_LOCAL_STORAGE');

/** Resets what a member has chosen for later visits, too, so that the next one doesn't get it. */
export const forgetMemberChoices = createAction('FORGET_MEMBER_CHOICES');
