import { startStore } from '@test/startStore';
import { act, renderHook } from '@testing-library/react-native';
import { createElement, type ReactNode } from 'react';
import { Provider } from 'react-redux';
import { actions } from '@/core/store/stores';
import { useChosenStore } from './useChosenStore';

test.each([
  ['not known yet', undefined, '5'],
  ['none', null, '5'],
  ['another one', '1', '1'],
])('with %s at first, a later default store counts or not', async (_, first, expected) => {
  const store = startStore();
  if (first !== undefined) store.dispatch(actions.getDefaultStoreId.success(first ?? undefined));
  const wrapper = ({ children }: { children: ReactNode }) => createElement(Provider, { store, children });
  const { result } = renderHook(useChosenStore, { wrapper });
  act(() => void store.dispatch(actions.setDefaultStoreId.success('5')));
  expect(result.current[0].storeId).toBe(expected);
});
