import { renderHook } from '@testing-library/react-native';
import { announcePriceChange, usePriceChanges } from './usePriceChanges';

it('reloads at once, or once after a pause, and not after the screen has closed', () => {
  const reloads: string[] = [];
  const { rerender, unmount } = renderHook(
    (step: string) => usePriceChanges(() => reloads.push(step), { isPaused: step === 'paying' }),
    { initialProps: 'shopping' },
  );
  announcePriceChange();
  rerender('paying');
  announcePriceChange();
  announcePriceChange();
  expect(reloads).toEqual(['shopping']);

  rerender('declined');
  rerender('paying');
  rerender('declined again');
  rerender('paying');
  announcePriceChange();
  unmount();
  announcePriceChange();
  expect(reloads).toEqual(['shopping', 'declined']);
});
