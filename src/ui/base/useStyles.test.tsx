import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Dimensions } from 'react-native';
import { Provider } from 'react-redux';
import { actions } from '@/core/store/appLifecycle';
import { createAppStateStore } from '@/core/store/createAppStateStore';
import { FontSizeProvider } from './FontSizeProvider';
import { getScreenWidth, ScreenType } from './screenUtils';
import { useStyles } from './useStyles';

const setWidth = (width: number) => {
  const size = { width, height: 800, scale: 1, fontScale: 1 };
  act(() => Dimensions.set({ window: size, screen: size }));
};

it('builds the styles again only for another font size or window', () => {
  setWidth(390);
  const store = createAppStateStore();
  const wrapper = ({ children }: { children: ReactNode }) => (
    <Provider store={store}>
      <FontSizeProvider>{children}</FontSizeProvider>
    </Provider>
  );
  const { result, rerender } = renderHook(
    () => useStyles(({ fontSizeScaleFactor }) => ({ fontSizeScaleFactor, width: getScreenWidth() })),
    {
      wrapper,
    },
  );
  const first = result.current;
  expect(first).toEqual({
    styles: { fontSizeScaleFactor: 1, width: 390 },
    fontSizeScaleFactor: 1,
    screenType: ScreenType.NORMAL,
  });
  rerender({});
  setWidth(390);
  expect(result.current).toBe(first);
  setWidth(501);
  expect(result.current).toMatchObject({ styles: { width: 501 }, screenType: ScreenType.BIG });
  setWidth(700);
  act(() => {
    store.dispatch(actions.updateFontSizePercentage(125));
  });
  expect(result.current.styles).toEqual({ fontSizeScaleFactor: 1.25, width: 700 });
});
