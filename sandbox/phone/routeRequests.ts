import { Image as ExpoImage } from 'expo-image';
import { Image } from 'react-native';
import { toSandbox } from './addresses';

/** Sends everything that the app's JavaScript requests to the sandbox. */
export function routeRequests() {
  const { open } = XMLHttpRequest.prototype;
  XMLHttpRequest.prototype.open = function (method: string, url: string | URL) {
    open.call(this, method, toSandbox(String(url)), true);
  };

  const { fetch } = globalThis;
  globalThis.fetch = (input, options) =>
    fetch(
      input instanceof Request ? new Request(toSandbox(input.url), input) : toSandbox(String(input)),
      options,
    );

  // Most of the sandbox's pictures are SVG, which React Native's own loader can't measure.
  const getSize = (
    uri: string,
    succeed?: (width: number, height: number) => void,
    fail?: (error: unknown) => void,
  ) => ExpoImage.loadAsync(toSandbox(uri)).then(({ width, height }) => succeed?.(width, height), fail);
  Object.assign(Image, {
    getSize,
    getSizeWithHeaders: (uri: string, _headers: object, ...callbacks: []) => getSize(uri, ...callbacks),
  });
}
