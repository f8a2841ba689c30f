import { NavigationContext } from '@react-navigation/native';
import { expectLogged } from '@test/log';
import { act, renderHook } from '@testing-library/react-native';
import { of, throwError } from 'rxjs';
import { outdated$ } from '@/core/streams/useRestartOnFocus';
import { usePagedList } from './usePagedList';

test('only a failed first page is requested again when the shopper or the network is back', async () => {
  const loadPage = jest
    .fn(() => of({ items: ['review'], totalItems: 1 }))
    .mockReturnValueOnce(throwError(() => new Error('Offline')));
  const navigation = { isFocused: () => true, addListener: () => () => {} } as never;
  const { result } = renderHook(() => usePagedList(loadPage, {}), {
    wrapper: ({ children }) => <NavigationContext value={navigation}>{children}</NavigationContext>,
  });
  await act(async () => {});
  for (const _return of [1, 2]) await act(async () => outdated$.next());
  expect(result.current.items).toEqual(['review']);
  expect(loadPage).toHaveBeenCalledTimes(2);
  expectLogged('error', 'Error while loading paginated data');
});
