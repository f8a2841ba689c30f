import { Image, type ImageProps } from 'expo-image';
import { type ReactNode, useEffect, useState } from 'react';
import { type ImageStyle, Platform, type StyleProp, StyleSheet, View } from 'react-native';
import { logger } from '@/core/api/logger';
import { networkIsBack$ } from '@/core/streams/useRestartOnFocus';

const cachePolicy = 'memory-disk';
// By default an iPhone keeps every picture that was shown, decoded, until it runs out of memory. This is about fifty large
// ones; the others are on its disk. Android has a limit of its own.
if (Platform.OS === 'ios') Image.configureCache({ maxMemoryCost: 200e6 });

interface Props extends Pick<ImageProps, 'contentFit' | 'testID'> {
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
  /** In a browser, a picture loads when it comes near the screen. "eager" saves a scrolling list that second paint. */
  loading?: 'lazy' | 'eager';
  onLoad?: () => void;
  onError?: () => void;
}

/** A picture from the network, cached in memory and on disk, and shown whole unless `contentFit` says otherwise. */
export function RemoteImage({
  uri,
  style,
  accessibilityLabel,
  placeholder,
  headers,
  onLoad,
  onError,
  contentFit = 'contain',
  loading = 'lazy',
  testID,
}: Props) {
  // The address rather than a boolean: a recycled list row must not inherit another picture's failure.
  const [failedUri, setFailedUri] = useState<string>();
  if (failedUri && failedUri !== uri) setFailedUri(undefined);
  useEffect(() => {
    if (!failedUri) return undefined;
    const retries = networkIsBack$.subscribe(() => setFailedUri(undefined));
    return () => retries.unsubscribe();
  }, [failedUri]);

  const accessibility = accessibilityLabel
    ? ({ accessible: true, role: 'img', accessibilityLabel } as const)
    : { 'aria-hidden': true };
  return (
    <View {...accessibility} testID={testID} style={[styles.box, style]}>
      {uri && uri !== failedUri ? (
        <Picture
          uri={uri}
          headers={headers}
          contentFit={contentFit}
          loading={loading}
          onLoad={onLoad}
          onError={() => {
            setFailedUri(uri);
            onError?.();
          }}
        />
      ) : (
        placeholder
      )}
    </View>
  );
}

type PictureProps = Pick<Props, 'headers' | 'contentFit' | 'loading' | 'onLoad' | 'onError'> & {
  uri: string;
};

/**
 * The picture inside the box, which carries the label. Its key clears a recycled view at once, instead of showing the
 * old picture until the new one has loaded.
 */
function Picture({ uri, headers, contentFit, ...rest }: PictureProps) {
  // In a browser, expo-image needs a second commit and layout for every new address. Only it can send headers, though.
  if (Platform.OS === 'web' && !headers) {
    const style = { ...fillBox, objectFit: contentFit };
    return <img {...rest} key={uri} src={uri} alt="" decoding="async" style={style} />;
  }
  return (
    <Image
      {...rest}
      source={headers ? { uri, headers } : uri}
      recyclingKey={uri}
      cachePolicy={cachePolicy}
      contentFit={contentFit}
      accessibilityLabel=""
      style={styles.picture}
    />
  );
}

/** Loads pictures into the cache of `RemoteImage` ahead of time. Empty addresses are skipped. */
export function preloadImages(uris: readonly (string | null | undefined)[]): void {
  const wanted = [...new Set(uris)].filter((uri): uri is string => !!uri);
  if (wanted.length === 0) return;
  Image.prefetch(wanted, cachePolicy).catch((error) => logger.warn('Error preloading images', error));
}

const fillBox = { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%' } as const;

const styles = StyleSheet.create({
  box: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  picture: { width: '100%', height: '100%' },
});
