import { Image } from 'expo-image';
import { useEffect, useState } from 'react';
import {
  type ImageSize,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { defer, retry } from 'rxjs';
import { logger } from '@/core/api/logger';
import { outdated$ } from '@/core/streams/useRestartOnFocus';
import { getImageHeaders } from '@/ui/display/getImageHeaders';
import { RemoteImage } from '@/ui/display/RemoteImage';

interface Props {
  uri: string;
  maxHeight?: number;
  containerStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ImageStyle>;
}

/** A picture in its own proportions, as wide as its container but never wider than its pixels. */
export function FullWidthImage({ uri, maxHeight, containerStyle, style }: Props) {
  const [containerWidth, setContainerWidth] = useState(0);
  const realSize = useImageSize(uri);
  return (
    <View
      testID="full-width-image"
      onLayout={({ nativeEvent }) => setContainerWidth(nativeEvent.layout.width)}
      style={[styles.container, containerStyle]}
    >
      <RemoteImage
        testID="picture"
        uri={realSize && uri}
        headers={getImageHeaders()}
        style={[style, fitWidth(realSize, containerWidth, maxHeight) ?? styles.unmeasured]}
      />
    </View>
  );
}

function fitWidth(real: ImageSize | undefined, containerWidth: number, maxHeight = Number.POSITIVE_INFINITY) {
  if (!containerWidth || !real?.width || !real.height) return undefined;
  const width = Math.min(containerWidth, real.width);
  return { width, height: Math.min((width * real.height) / real.width, maxHeight) };
}

function useImageSize(uri: string) {
  const [size, setSize] = useState<(ImageSize & { uri: string }) | undefined>();
  useEffect(() => {
    const whenOnline = (error: unknown) => {
      logger.error('Error computing image dimensions', { uri }, error);
      return outdated$;
    };
    const subscription = defer(() => measure(uri))
      .pipe(retry({ delay: whenOnline }))
      .subscribe((real) => setSize({ ...real, uri }));
    return () => subscription.unsubscribe();
  }, [uri]);
  return size?.uri === uri ? size : undefined;
}

/** Leaves the picture in the cache of `RemoteImage`, which then shows it without loading it again. */
async function measure(uri: string): Promise<ImageSize> {
  const picture = await Image.loadAsync({ uri, headers: getImageHeaders() });
  const { width, height } = picture;
  // Or it would stay in memory, decoded in full size, until JavaScript's next clean-up.
  picture.release();
  return { width, height };
}

const styles = StyleSheet.create({
  container: { alignSelf: 'stretch', alignItems: 'center' },
  unmeasured: { height: 0 },
});
