import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Dimensions } from 'react-native';
import { Provider } from 'react-redux';
import { actions } from '@/core/store/appLifecycle';
import { createAppStateStore } from '@/core/store/createAppStateStore';
import { FontSizeProvider } from './FontSizeProvider';
import { ScreenType } from './screenUtils';
import { useStyles } from './useStyles';

const setWidth = (width: number) => {
  const size = { width, height: 800, scale: 1, fontScale: 1 };
  act(() => Dimensions.set({ window: size, screen: size }));
};

it('builds the styles again only for another font size or class of screen', () => {
  setWidth(390);
  const store = createAppStateStore();
  const wrapper = ({ children }: { children: ReactNode }) => (
    <Provider store={store}>
      <FontSizeProvider>{children}</FontSizeProvider>
    </Provider>
  );
  const { result, rerender } = renderHook(
    () => useStyles(({ fontSizeScaleFactor }) => ({ fontSizeScaleFactor })),
    {
      wrapper,
    },
  );
  const first = result.current;
  expect(first).toEqual({
    styles: { fontSizeScaleFactor: 1 },
    fontSizeScaleFactor: 1,
    screenType: ScreenType.NORMAL,
  });
  rerender({});
  setWidth(500);
  expect(result.current).toBe(first);
  setWidth(501);
  expect(result.current.screenType).toBe(ScreenType.BIG);
  act(() => {
    store.dispatch(actions.updateFontSizePercentage(125));
  });
  expect(result.current.styles).toEqual({ fontSizeScaleFactor: 1.25 });
});
