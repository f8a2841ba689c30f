import type { Middleware } from '@reduxjs/toolkit';

/** Marks a function: whether a failure of it is handled here. Without the mark it is. */
export const handleErrorsSymbol: unique symbol = Symbol('handleErrors');

type Thunk = ((...values: unknown[]) => unknown) & { [handleErrorsSymbol]?: boolean };

export function forceHandleError<Fn extends (...values: never[]) => unknown>(fn: Fn): Fn {
  return Object.assign(fn, { [handleErrorsSymbol]: true });
}

interface Options {
  /** May throw, which fails the dispatch. Else its result is that of the dispatch; a function is dispatched first. */
  onError?: (error: unknown) => unknown;
}

/** Hands what a thunk throws, or its promise rejects with, to one place. Streams pass untouched. */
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
  // biome-ignore lint/suspicious/noConsole: for who gives no `onError`
  console.error('Unhandled error', error);
}
