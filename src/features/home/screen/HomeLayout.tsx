import { type ReactElement, type ReactNode, useMemo, useState } from 'react';
import {
  Animated,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  Platform,
  StyleSheet,
  View,
} from 'react-native';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { inert } from '@/ui/controls/viewUtils';
import { baseHeaderHeight } from '@/ui/screen/BaseHeaderLayout.styles';
import { eyebrowOverlap } from '@/ui/screen/HeaderEyebrowStyles';
import { ColumnContext, createColumn } from './column';

interface Props {
  ExpandedHeader: ReactElement;
  CollapsedHeader: ReactElement;
  children: ReactNode;
}

const collapsedHeaderShowPoint = scale(112);
const SLIDE_DISTANCE = 8;

/** More than the header's own height, so that its shadow is hidden too. */
const getCollapsedHeaderHideOffset = () => eyebrowOverlap + baseHeaderHeight + 1;

/** A scrolling column under a large header. Once that has scrolled away, a compact one slides in from the top. */
export function HomeLayout({ ExpandedHeader, CollapsedHeader, children }: Props) {
  // The compact header isn't part of start-up: it is first rendered when the shopper scrolls.
  const [bar, setBar] = useState<'absent' | 'hidden' | 'shown'>('absent');
  const height = getCollapsedHeaderHideOffset();
  const [scrollY] = useState(() => new Animated.Value(0));
  const [column$] = useState(createColumn);
  const onScroll = useMemo(
    () =>
      Animated.event([{ nativeEvent: { contentOffset: { y: scrollY } } }], {
        useNativeDriver: Platform.OS !== 'web',
        listener: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
          const offset = nativeEvent.contentOffset.y;
          setBar(offset >= collapsedHeaderShowPoint ? 'shown' : 'hidden');
          column$.next({ ...column$.value, offset });
        },
      }),
    [scrollY, column$],
  );
  const translateY = useMemo(
    () =>
      scrollY.interpolate({
        inputRange: [collapsedHeaderShowPoint - SLIDE_DISTANCE, collapsedHeaderShowPoint],
        outputRange: [-height, 0],
        extrapolate: 'clamp',
      }),
    [scrollY, height],
  );

  return (
    <View testID="home" style={styles.screen}>
      <Animated.ScrollView
        testID="home_scroll"
        bounces={false}
        overScrollMode="never"
        scrollEventThrottle={1}
        onScroll={onScroll}
        onContentSizeChange={(_width, length) => column$.next({ ...column$.value, length })}
      >
        {ExpandedHeader}
        <View style={styles.sections}>
          <ColumnContext value={column$}>{children}</ColumnContext>
        </View>
      </Animated.ScrollView>
      <Animated.View
        style={[styles.bar, { height, transform: [{ translateY }] }]}
        {...inert(bar !== 'shown')}
      >
        {bar !== 'absent' && CollapsedHeader}
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  // Clipped, or the hidden bar would show behind the status bar.
  screen: { flex: 1, overflow: 'hidden', backgroundColor: palette.lightGray },
  sections: { marginTop: -scale(42) },
  bar: { position: 'absolute', top: 0, right: 0, left: 0, pointerEvents: 'box-none' },
});
