import { Image as ExpoImage, type ImageProps } from 'expo-image';
import { routeSource, toSandbox } from './addresses';

export function Image({ source, ...rest }: ImageProps) {
  return <ExpoImage {...rest} source={routeSource(source)} />;
}

Image.prefetch = (urls: string[], cachePolicy: 'memory-disk') =>
  ExpoImage.prefetch(urls.map(toSandbox), cachePolicy);
