import type { Middleware } from '@reduxjs/toolkit';

/** Set on a thunk to control whether this middleware handles its errors. By default it does. */
export const handleErrorsSymbol: unique symbol = Symbol('handleErrors');

type Thunk = ((...values: unknown[]) => unknown) & { [handleErrorsSymbol]?: boolean };

export function forceHandleError<Fn extends (...values: never[]) => unknown>(fn: Fn): Fn {
  return Object.assign(fn, { [handleErrorsSymbol]: true });
}

interface Options {
  /**
   * If it throws, the dispatch fails. Otherwise the dispatch returns its result; a function is dispatched
   * first.
   */
  onError?: (error: unknown) => unknown;
}

/** Passes a thunk's thrown error or rejection to one handler. Streams pass through untouched. */
export function createThunkErrorCatchMiddleware({ onError = writeToConsole }: Options = {}): Middleware {
  return ({ dispatch }) => {
    const handle = (error: unknown) => {
      const result = onError(error);
      if (typeof result !== 'function') return result;
      return dispatch(Object.assign(result, { [handleErrorsSymbol]: false }) as never);
    };

    const caught =
      (thunk: Thunk): Thunk =>
      (...values) => {
        try {
          const result = thunk(...values);
          return isPromise(result) ? result.then(undefined, handle) : result;
        } catch (error) {
          handle(error);
        }
      };

    return (next) => (action) => {
      if (typeof action !== 'function') return next(action);
      const thunk = action as Thunk;
      return next(thunk[handleErrorsSymbol] === false ? thunk : caught(thunk));
    };
  };
}

/** Not every promise on a phone is an instance of the global class. */
const isPromise = (value: unknown): value is PromiseLike<unknown> =>
  typeof (value as PromiseLike<unknown> | undefined)?.then === 'function';

function writeToConsole(error: unknown) {
  // biome-ignore lint/suspicious/noConsole: the default when there is no `onError`
  console.error('Unhandled error', error);
}
