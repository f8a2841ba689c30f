import { render, screen } from '@testing-library/react-native';
import { Image as ExpoImage } from 'expo-image';
import { useVideoPlayer as useExpoVideoPlayer } from 'expo-video';
import { Image as PlainImage } from 'react-native';
import { WebView as NativeWebView } from 'react-native-webview';
import { Image } from '../sandbox/phone/image';
import { routeRequests } from '../sandbox/phone/routeRequests';
import { useVideoPlayer } from '../sandbox/phone/video';
import { WebView } from '../sandbox/phone/webView';

jest.mock('../sandbox/phone/serverOrigin', () => ({ serverOrigin: 'http://10.0.2.2:8081' }));
jest.mock('expo-image', () => ({
  Image: Object.assign(() => null, { prefetch: jest.fn(), loadAsync: jest.fn() }),
}));
jest.mock('expo-video', () => ({ useVideoPlayer: jest.fn() }));
jest.mock('react-native-webview', () => ({ WebView: () => null }));

const meant = 'https://shop.example/a?b=1';
const routed = 'http://10.0.2.2:8081/__sandbox/shop.example/a?b=1';

it('sends requests to the sandbox, and measures its pictures', async () => {
  const [open, send, onSize] = [jest.fn(), jest.fn(), jest.fn()];
  class FakeRequest {
    open(...values: unknown[]) {
      open(...values);
    }
  }
  Object.assign(globalThis, { fetch: send, XMLHttpRequest: FakeRequest });
  jest.mocked(ExpoImage.loadAsync).mockResolvedValue({ width: 4, height: 3 } as never);
  routeRequests();

  new XMLHttpRequest().open('POST', meant);
  await fetch(meant, { method: 'PUT' });
  await PlainImage.getSize(meant, onSize);

  expect(open).toHaveBeenCalledWith('POST', routed, true);
  expect(send).toHaveBeenCalledWith(routed, { method: 'PUT' });
  expect(ExpoImage.loadAsync).toHaveBeenCalledWith(routed);
  expect(onSize).toHaveBeenCalledWith(4, 3);
});

it.each([
  [meant, routed],
  [
    { uri: meant, headers: { a: 'b' } },
    { uri: routed, headers: { a: 'b' } },
  ],
  ['file:///photo.jpg', 'file:///photo.jpg'],
  [12, 12],
])('loads the picture or video %j from %j', (source, expected) => {
  render(<Image source={source} />);
  expect(screen.UNSAFE_getByType(ExpoImage).props.source).toEqual(expected);
  useVideoPlayer(source);
  expect(useExpoVideoPlayer).toHaveBeenLastCalledWith(expected);
});

it('shows pages from the sandbox, while the app sees their https addresses', () => {
  const shouldLoad = jest.fn(() => false);
  render(<WebView source={{ uri: meant }} onShouldStartLoadWithRequest={shouldLoad} />);
  const { props } = screen.UNSAFE_getByType(NativeWebView);
  expect(props.source).toEqual({ uri: routed });
  expect(props.onShouldStartLoadWithRequest({ url: routed })).toBe(false);
  expect(shouldLoad).toHaveBeenCalledWith({ url: meant });
});

it("loads the scripts of the app's own pages from the sandbox", () => {
  render(<WebView source={{ html: `<script src="${meant}"></script>`, baseUrl: 'https://localhost' }} />);
  expect(screen.UNSAFE_getByType(NativeWebView).props.source).toEqual({
    html: `<script src="${routed}"></script>`,
    baseUrl: 'http://10.0.2.2:8081',
  });
});
