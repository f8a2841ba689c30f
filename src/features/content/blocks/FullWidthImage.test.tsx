import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Image } from 'expo-image';
import { serveImageSize } from '../common/contentFixture';
import { FullWidthImage } from './FullWidthImage';

const uri = 'https://site.example/a.png';
const picture = () => screen.getByTestId('picture', { includeHiddenElements: true });
const layOut = (width: number) =>
  fireEvent(screen.getByTestId('full-width-image'), 'layout', { nativeEvent: { layout: { width } } });

const drawn = () => screen.UNSAFE_queryByType(Image)?.props.source;

test.each([
  [350, undefined, { width: 300, height: 150 }],
  [200, undefined, { width: 200, height: 100 }],
  [200, 60, { width: 200, height: 60 }],
])('300 by 150 pixels in a container of %d, at most %s high', async (containerWidth, maxHeight, size) => {
  const load = serveImageSize(300, 150);
  render(<FullWidthImage uri={uri} maxHeight={maxHeight} />);
  layOut(containerWidth);
  // It would be loaded twice at once.
  expect(drawn()).toBeUndefined();
  await waitFor(() => expect(picture()).toHaveStyle(size));
  const source = { uri, headers: { 'User-Agent': expect.any(String) } };
  expect(load.mock.calls).toEqual([[source]]);
  expect(drawn()).toEqual(source);
});

test('the picture that was measured does not stay in memory, even if the shopper has left', async () => {
  const load = serveImageSize(300, 150);
  render(<FullWidthImage uri={uri} />).unmount();
  const loaded = await load.mock.results[0]?.value;
  expect(loaded.release).toHaveBeenCalledTimes(1);
});

test('a picture that can’t be loaded is logged and takes no space', async () => {
  const error = new Error('Offline');
  serveImageSize(300, 150).mockRejectedValueOnce(error);
  render(<FullWidthImage uri={uri} />);
  layOut(200);
  await waitFor(() => expectLogged('error', 'Error computing image dimensions', { error, info: { uri } }));
  expect(picture()).toHaveStyle({ height: 0 });
});
