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
 * Gives functions that dispatch what the creators make. The record has to be a constant of the module, or the functions
 * are new in every render.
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
