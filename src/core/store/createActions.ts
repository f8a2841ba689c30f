import { createAction } from '@reduxjs/toolkit';

/** Declares an action's payload type: `createAction('SET_SOURCE', carrying<string>)`. */
export const carrying = <Payload>(payload: Payload) => ({ payload });

interface ActionCreator<Type extends string, Payload> {
  (payload: Payload): { type: Type; payload: Payload };
  readonly type: Type;
}

/** The request, success and failure actions of a `createCancellableThunk` thunk. */
interface AsyncActions<Stem extends string, Argument, Result, FailureEnding extends string> {
  request: ActionCreator<`${Stem}_REQUEST`, Argument>;
  success: ActionCreator<`${Stem}_SUCCESS`, Result>;
  failure: ActionCreator<`${Stem}_${FailureEnding}`, unknown>;
}

/** `createAsyncActions('ADD_VEHICLE', carrying<AddVehicleRequest>, carrying<UserVehicle>)` */
export function createAsyncActions<
  Stem extends string,
  Argument,
  Result,
  FailureEnding extends string = 'FAILURE',
>(
  stem: Stem,
  argument: (payload: Argument) => { payload: Argument },
  result: (payload: Result) => { payload: Result },
  failureEnding = 'FAILURE' as FailureEnding,
): AsyncActions<Stem, Argument, Result, FailureEnding> {
  return {
    request: createAction(`${stem}_REQUEST`, argument),
    success: createAction(`${stem}_SUCCESS`, result),
    failure: createAction(`${stem}_${failureEnding}`, carrying<unknown>),
  };
}
