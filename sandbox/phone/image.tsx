import { Image as ExpoImage, type ImageProps, type ImageSource } from 'expo-image';
import { routeSource, toSandbox } from './addresses';

export function Image({ source, ...rest }: ImageProps) {
  return <ExpoImage {...rest} source={routeSource(source)} />;
}

Image.prefetch = (urls: string[], cachePolicy: 'memory-disk') =>
  ExpoImage.prefetch(urls.map(toSandbox), cachePolicy);

Image.configureCache = ExpoImage.configureCache;

Image.loadAsync = (source: ImageSource) => ExpoImage.loadAsync(routeSource(source));
