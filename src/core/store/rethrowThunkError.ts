import { logger } from '../api/logger';
import { getMessage } from './getMessage';

const context = { source: 'thunk' };

/** Logs a failed thunk and leaves the failure to whoever dispatched it. */
export function rethrowThunkError(error: unknown): never {
  if (typeof error === 'string') logger.error(error, context);
  else logger.error(getMessage(error) || 'An unknown error occurred in a thunk', error, context);
  throw error;
}
