import { CancelError } from '../../contract/errors/CancelError';
import { RiriHttpError } from '../../contract/errors/RiriHttpError';

/** Whether the API has refused a request, and so has done nothing. Any other failure may hide a success. */
export const isRefusal = (failure: unknown): boolean =>
  failure instanceof RiriHttpError && failure.status < 500;

/** Whether a failed change may have been made all the same, and the user who made it is still there. */
export const mayHaveWorked = (failure: unknown): boolean =>
  !isRefusal(failure) && !(failure instanceof CancelError);
