import { fakeStore } from '@test/fakes';
import { serveApi } from '@test/serveApi';
import { renderHook, waitFor } from '@testing-library/react-native';
import { useStore } from './useStore';

it('settles when the server answers with nothing', async () => {
  serveApi({ 'GET /stores/8968': { data: null } });
  const { result } = renderHook(() => useStore('8968'));
  await waitFor(() => expect(result.current.loading).toBe(false));
});

it('never reports a store that is about to load as missing', async () => {
  serveApi({ 'GET /stores/8968': { data: fakeStore() } });
  const states: object[] = [];
  const { result, rerender } = renderHook(
    (storeId: string | undefined) => {
      const state = useStore(storeId);
      if (storeId) states.push(state);
      return state;
    },
    { initialProps: undefined },
  );
  await waitFor(() => expect(result.current.loading).toBe(false));
  rerender('8968');
  await waitFor(() => expect(result.current.data?.id).toBe('8968'));
  expect(states).not.toContainEqual({ loading: false, data: undefined });
});
