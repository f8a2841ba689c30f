import { createAction } from '@reduxjs/toolkit';

/** Before another user arrives: resets whatever belongs to the one who leaves. */
export const cleanUserLocalStorage = createAction('CLEAN_LOCAL_STORAGE');
