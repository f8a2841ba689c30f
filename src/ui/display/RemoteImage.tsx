import { Image, type ImageProps } from 'expo-image';
import { type ReactNode, useState } from 'react';
import { type ImageStyle, type StyleProp, StyleSheet, View } from 'react-native';
import { logger } from '@/core/api/logger';

const cachePolicy = 'memory-disk';

type RemoteImageProps = Pick<ImageProps, 'contentFit' | 'contentPosition' | 'onLoad' | 'testID'> & {
  /** A full address: pass a path of the website through `constructUri` first. */
  uri: string | null | undefined;
  /** Must set the size: the picture has none of its own. */
  style: StyleProp<ImageStyle>;
  /** Without it the picture is decoration, hidden from screen readers. */
  accessibilityLabel?: string;
  /** Centred in the picture's box when there is no address or loading failed. By default the box stays empty. */
  placeholder?: ReactNode;
  /** Sent with the picture's request. */
  headers?: Record<string, string>;
  onError?: () => void;
};

/** A picture from the network, cached in memory and on disk, and shown whole unless `contentFit` says otherwise. */
export function RemoteImage({
  uri,
  style,
  accessibilityLabel,
  placeholder,
  headers,
  onError,
  contentFit = 'contain',
  testID,
  ...rest
}: RemoteImageProps) {
  // The address rather than a boolean: a recycled list row must not inherit another picture's failure.
  const [failedUri, setFailedUri] = useState<string>();
  if (failedUri && failedUri !== uri) setFailedUri(undefined);

  const accessibility = accessibilityLabel
    ? ({ accessible: true, role: 'img', accessibilityLabel } as const)
    : { 'aria-hidden': true };
  return (
    <View {...accessibility} testID={testID} style={[styles.box, style]}>
      {uri && uri !== failedUri ? (
        <Image
          {...rest}
          source={headers ? { uri, headers } : uri}
          // Clears a recycled view at once, instead of showing the old picture until the new one has loaded.
          recyclingKey={uri}
          cachePolicy={cachePolicy}
          contentFit={contentFit}
          // The box carries the label; in a browser this becomes the empty `alt` of a decorative picture.
          accessibilityLabel=""
          onError={() => {
            setFailedUri(uri);
            onError?.();
          }}
          style={styles.picture}
        />
      ) : (
        placeholder
      )}
    </View>
  );
}

/** Loads pictures into the cache of `RemoteImage` ahead of time. Empty addresses are skipped. */
export function preloadImages(uris: readonly (string | null | undefined)[]): void {
  const wanted = [...new Set(uris)].filter((uri): uri is string => !!uri);
  if (wanted.length === 0) return;
  Image.prefetch(wanted, cachePolicy).catch((error) => logger.warn('Error preloading images', error));
}

const styles = StyleSheet.create({
  box: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  picture: { width: '100%', height: '100%' },
});
