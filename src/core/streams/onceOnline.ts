import { NetworkUnreachableError } from '@client/contract/errors/NetworkUnreachableError';
import { retryWhile } from '@client/core/streams/retryWhile';
import { type MonoTypeOperatorFunction, map, of } from 'rxjs';
import { APIClient } from '../api/APIClient';

/**
 * For a change that deletes something first and would lose it halfway: offline, it doesn't fail, but is started again as soon
 * as the network is back.
 */
export const onceOnline = <Value>(): MonoTypeOperatorFunction<Value> =>
  retryWhile((failure) =>
    failure instanceof NetworkUnreachableError
      ? APIClient.networkStateService.whenReachable$.pipe(map(() => true))
      : of(false),
  );
