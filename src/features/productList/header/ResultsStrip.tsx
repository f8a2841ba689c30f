import type { ComponentProps } from 'react';
import { type Animated, StyleSheet, View } from 'react-native';
import { HeaderEyebrow } from '@/ui/screen/HeaderEyebrow';
import { HeaderEyebrowStyles } from '@/ui/screen/HeaderEyebrowStyles';
import { pillsHeight, RefinementPills } from './RefinementPills';
import { resultsBarHeight, SearchResults } from './SearchResults';

export const stripHeight = resultsBarHeight + pillsHeight;

interface Props extends ComponentProps<typeof RefinementPills> {
  resultCount: number;
  translateY: Animated.Value;
  isVisible: boolean;
}

/** The results bar and the pills, which slide up under the header together. */
export function ResultsStrip({ resultCount, translateY, isVisible, ...pills }: Props) {
  return (
    <View style={[HeaderEyebrowStyles.container, styles.frame]}>
      <HeaderEyebrow translateY={translateY} isVisible={isVisible} style={styles.strip}>
        <SearchResults resultCount={resultCount} onRefineClick={pills.openRefinement} />
        <RefinementPills {...pills} />
      </HeaderEyebrow>
    </View>
  );
}

const styles = StyleSheet.create({
  // The strip is taller than the header, and would otherwise come out above it, in the status bar.
  frame: { overflow: 'hidden', pointerEvents: 'box-none' },
  strip: { zIndex: 0, marginTop: 0 },
});
