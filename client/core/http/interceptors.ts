import { lastValueFrom, type Subject } from 'rxjs';
import { NetworkUnreachableError } from '../../contract/errors/NetworkUnreachableError';
import type { HttpResponse } from '../../contract/registry/http';
import type { ApiResponseEvent } from './Api';
import type { NetworkState, NetworkStateService } from './NetworkStateService';

// Interceptors that the pipeline applies to every outcome from its transport.

type FailureInterceptor = (failure: unknown) => Promise<unknown>;

/**
 * Combines interceptors into one handler. Each may replace the error by throwing another; none can recover.
 */
export class ErrorInterceptorBuilder {
  private readonly interceptors: FailureInterceptor[] = [];

  addInterceptor(interceptor: FailureInterceptor): this {
    this.interceptors.push(interceptor);
    return this;
  }

  build(): (failure: unknown) => Promise<never> {
    return async (failure) => {
      let current = failure;
      for (const interceptor of this.interceptors) {
        try {
          await interceptor(current);
        } catch (replacement) {
          current = replacement;
        }
      }
      throw current;
    };
  }
}

export function createResponseSuccessInterceptor(subject: Subject<ApiResponseEvent>) {
  return (response: HttpResponse): HttpResponse => {
    subject.next({ ...response, timestampReceived: Date.now() });
    return response;
  };
}

export function createResposeFailureInterceptor(subject: Subject<ApiResponseEvent>): FailureInterceptor {
  return async (failure) => {
    subject.next({ ...getResponse(failure), timestampReceived: Date.now() });
    throw failure;
  };
}

/** Distinguishes an offline device from a server that doesn't respond. */
export function createNetworkErrorInterceptor(networkState: NetworkStateService): FailureInterceptor {
  const isUnreachable = (state: NetworkState) => state.isInternetReachable === false;
  return async (failure) => {
    if (getResponse(failure)) throw failure;
    const current = networkState.currentNetworkState$.value;
    // A failing network state source must not hide the call's own error.
    if (
      isUnreachable(current) ||
      isUnreachable(await lastValueFrom(networkState.fetch()).catch(() => current))
    ) {
      throw new NetworkUnreachableError({ data: failure });
    }
    throw failure;
  };
}

const getResponse = (failure: unknown) => (failure as { response?: HttpResponse } | undefined)?.response;
