import { RiriHttpError } from '../../contract/errors/RiriHttpError';

/** Whether the API has refused a request, and so has done nothing. Any other failure may hide a success. */
export const isRefusal = (failure: unknown): boolean =>
  failure instanceof RiriHttpError && failure.status < 500;
