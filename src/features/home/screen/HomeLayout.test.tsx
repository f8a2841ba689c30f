import { render } from '@test/render';
import { fireEvent, screen } from '@testing-library/react-native';
import { StatusBar } from 'react-native';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { HomeHeader } from './HomeHeader';
import { HomeLayout } from './HomeLayout';

const anywhere = { includeHiddenElements: true };

test('the compact header comes with the first scroll, and screen readers find it only when fully shown', () => {
  render(
    <HomeLayout ExpandedHeader={<HomeHeader />} CollapsedHeader={<ScaledText>Compact</ScaledText>}>
      {null}
    </HomeLayout>,
  );
  expect(screen.queryByText('Compact', anywhere)).toBeNull();
  const isReadableAt = (y: number) => {
    fireEvent.scroll(screen.getByTestId('home_scroll'), { nativeEvent: { contentOffset: { y } } });
    screen.getByText('Compact', anywhere);
    return screen.queryByText('Compact') !== null;
  };
  expect([scale(112) - 1, scale(112), 0].map(isReadableAt)).toEqual([false, true, false]);
});

test('the status bar turns light once the picture has loaded', () => {
  render(<HomeHeader />);
  const getStatusBar = () => screen.UNSAFE_getByType(StatusBar).props;
  expect(getStatusBar()).toMatchObject({ backgroundColor: palette.black, barStyle: 'default' });
  fireEvent(screen.getByTestId('home_hero', anywhere), 'load');
  expect(getStatusBar()).toMatchObject({ backgroundColor: palette.pure, barStyle: 'dark-content' });
});
