import { applyMiddleware, legacy_createStore, type Middleware } from '@reduxjs/toolkit';
import { expectLogged, loggedMessages } from '@test/log';
import { createAppStateStore } from './createAppStateStore';
import {
  createThunkErrorCatchMiddleware,
  forceHandleError,
  handleErrorsSymbol,
} from './createThunkErrorCatchMiddleware';

const failure = new Error('broken');

const runThunks: Middleware =
  ({ dispatch, getState }) =>
  (next) =>
  (action) =>
    typeof action === 'function' ? action(dispatch, getState) : next(action);

afterEach(() => jest.restoreAllMocks());

/** The dispatch of a store that does nothing but run thunks. */
function createDispatch(onError?: (error: unknown) => unknown) {
  const middleware = applyMiddleware(createThunkErrorCatchMiddleware({ onError }), runThunks);
  const { dispatch } = legacy_createStore(() => 0, middleware);
  return dispatch as (action: unknown) => unknown;
}

const fail = () => {
  throw failure;
};

it('passes failures to the handler and returns its result', async () => {
  const onError = jest.fn(() => 'handled');
  const dispatch = createDispatch(onError);
  expect(dispatch(fail)).toBeUndefined();
  await expect(dispatch(async () => fail())).resolves.toBe('handled');
  expect(onError.mock.calls).toEqual([[failure], [failure]]);
});

it('leaves alone what goes well', async () => {
  const dispatch = createDispatch(fail);
  const stream = { subscribe: fail };
  expect(dispatch(() => stream)).toBe(stream);
  await expect(dispatch(async () => 5)).resolves.toBe(5);
  expect(dispatch({ type: 'ANY' })).toEqual({ type: 'ANY' });
});

it('dispatches a function that the handler returns, without handling its failure', async () => {
  const next = jest.fn(() => 'next');
  await expect(createDispatch(() => next)(async () => fail())).resolves.toBe('next');
  await expect(createDispatch(() => () => fail())(async () => fail())).rejects.toBe(failure);
});

it('obeys the mark of a function', () => {
  const onError = jest.fn();
  const dispatch = createDispatch(onError);
  expect(() => dispatch(Object.assign(() => fail(), { [handleErrorsSymbol]: false }))).toThrow(failure);
  expect(onError).not.toHaveBeenCalled();
  dispatch(forceHandleError(() => fail()));
  expect(onError).toHaveBeenCalledWith(failure);
});

it('writes to the console when nobody handles failures', () => {
  const error = jest.spyOn(console, 'error').mockReturnValue();
  createDispatch()(fail);
  expect(error).toHaveBeenCalledWith('Unhandled error', failure);
});

describe("the app's store", () => {
  const source = { source: 'thunk' };

  it.each([
    ['an error', failure, 'broken', { error: failure, info: source }],
    ['a text', 'no', 'no', { info: source }],
    ['an empty text', '', '', { info: source }],
    ['anything else', { code: 5 }, 'An unknown error occurred in a thunk', { info: { code: 5, ...source } }],
  ])('logs %s and throws it on', async (_, thrown, message, details) => {
    const { dispatch } = createAppStateStore();
    await expect(dispatch(() => Promise.reject(thrown))).rejects.toBe(thrown);
    expect(loggedMessages('error')).toEqual([message]);
    expectLogged('error', message, details);
    let caught: unknown;
    try {
      dispatch(() => {
        throw thrown;
      });
    } catch (error) {
      caught = error;
    }
    expect(caught).toBe(thrown);
  });
});
