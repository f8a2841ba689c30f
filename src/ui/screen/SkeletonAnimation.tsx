import { useEffect, useState } from 'react';
import { Animated, Platform, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { palette } from '../base/palette';
import { inaccessible } from '../controls/viewUtils';

interface Props {
  /** The style of each block: its size and margins. */
  layout: readonly StyleProp<ViewStyle>[];
  containerStyle?: StyleProp<ViewStyle>;
  boneColor?: string;
  highlightColor?: string;
}

/** Pulsing placeholder blocks for content that is still loading. */
export function SkeletonAnimation({
  layout,
  containerStyle,
  boneColor = palette.boneGray,
  highlightColor = palette.gray,
}: Props) {
  const [highlight] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const fade = (toValue: number) =>
      Animated.timing(highlight, { toValue, duration: 600, useNativeDriver: Platform.OS !== 'web' });
    const pulse = Animated.loop(Animated.sequence([fade(1), fade(0)]));
    pulse.start();
    return () => pulse.stop();
  }, [highlight]);
  return (
    <View {...inaccessible()} style={containerStyle}>
      {layout.map((block, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: blocks are alike and never move
        <View key={index} style={[styles.block, { backgroundColor: boneColor }, block]}>
          <Animated.View style={{ flex: 1, backgroundColor: highlightColor, opacity: highlight }} />
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ block: { borderRadius: 4, overflow: 'hidden' } });
