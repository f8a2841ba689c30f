import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { outdated$ } from '@/core/streams/useRestartOnFocus';
import { serveImageSize } from '../common/contentFixture';
import { FullWidthImage } from './FullWidthImage';

const uri = 'https://site.example/a.png';
const picture = () => screen.getByTestId('picture', { includeHiddenElements: true });
const layOut = (width: number) =>
  fireEvent(screen.getByTestId('full-width-image'), 'layout', { nativeEvent: { layout: { width } } });

test.each([
  [350, undefined, { width: 300, height: 150 }],
  [200, undefined, { width: 200, height: 100 }],
  [200, 60, { width: 200, height: 60 }],
])('300 by 150 pixels in a container of %d, at most %s high', (containerWidth, maxHeight, size) => {
  const getSize = serveImageSize(300, 150);
  render(<FullWidthImage uri={uri} maxHeight={maxHeight} />);
  layOut(containerWidth);
  expect(picture()).toHaveStyle(size);
  expect(getSize.mock.calls.map((call) => call.slice(0, 2))).toEqual([
    [uri, { 'User-Agent': expect.any(String) }],
  ]);
});

test('a picture that can’t be measured is logged and takes no space until the network is back', () => {
  const error = new Error('Offline');
  serveImageSize(300, 150).mockImplementationOnce((_uri, _headers, _succeed, fail) => fail?.(error));
  render(<FullWidthImage uri={uri} />);
  layOut(200);
  expect(picture()).toHaveStyle({ height: 0 });
  expectLogged('error', 'Error computing image dimensions', { error, info: { uri } });
  act(() => outdated$.next());
  expect(picture()).toHaveStyle({ height: 100 });
});
