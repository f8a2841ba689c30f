import { bindActionCreators } from '@reduxjs/toolkit';
import { useMemo } from 'react';
import { useDispatch } from 'react-redux';
import type { AppAction, AppDispatch, AppThunk } from './RootState';

type Creator = (...values: never[]) => AppAction | AppThunk<unknown>;

type Bound<Creators> = {
  [Name in keyof Creators]: Creators[Name] extends (...values: infer Values) => infer Created
    ? (...values: Values) => Created extends AppThunk<infer Result> ? Result : Created
    : never;
};

/**
 * Binds action creators to the store's dispatch. The record must be a module-level constant, or the functions
 * change on every render.
 *
 *     const creators = { getGarage, cleanGarageState };
 *     const { getGarage } = useActions(creators);
 */
export function useActions<Creators extends Record<string, Creator>>(creators: Creators): Bound<Creators> {
  const dispatch = useDispatch<AppDispatch>();
  return useMemo(
    () => bindActionCreators(creators as never, dispatch) as Bound<Creators>,
    [creators, dispatch],
  );
}
