import { Image } from 'expo-image';
import { useState } from 'react';
import {
  type ImageSize,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { logger } from '@/core/api/logger';
import { useLoaded } from '@/core/streams/useLoaded';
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
  const { data: realSize } = useLoaded(measure, uri, (error) =>
    logger.error('Error computing image dimensions', { uri }, error),
  );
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
