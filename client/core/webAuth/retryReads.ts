import { identity, type MonoTypeOperatorFunction } from 'rxjs';
import type { HttpConfig } from '../../contract/registry/http';
import { handleHTTPError } from '../http/handleHTTPError';
import { isServerError } from '../streams/isServerError';
import { retryIf } from '../streams/retryIf';

/** Retries a GET immediately after a server error. Other methods may have taken effect despite the error. */
export function retryReads<Value>({ method }: HttpConfig, count = 2): MonoTypeOperatorFunction<Value> {
  return method === 'GET' ? retryIf((failure) => isServerError(handleHTTPError(failure)), count) : identity;
}
