import { identity, type MonoTypeOperatorFunction, of } from 'rxjs';
import type { HttpConfig } from '../../contract/registry/http';
import { handleHTTPError } from '../http/handleHTTPError';
import { isServerError } from '../streams/isServerError';
import { retryIf } from '../streams/retryIf';

/** Sends a GET again at once after a server error. Other methods may have had their effect all the same. */
export function retryReads<Value>({ method }: HttpConfig, count = 2): MonoTypeOperatorFunction<Value> {
  return method === 'GET'
    ? retryIf((failure) => of(isServerError(handleHTTPError(failure))), count)
    : identity;
}
