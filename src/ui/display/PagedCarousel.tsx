import { type ReactNode, type Ref, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { palette } from '../base/palette';
import { scale } from '../base/scale';
import { Touchable } from '../controls/Touchable';
import { useBrowserScrolling } from './useBrowserScrolling';

/** How many pages on each side of the current one are mounted. */
const NEARBY_PAGES = 2;

export type PagedCarouselHandle = { scrollToIndex(index: number): void };

interface Props<Item> {
  ref?: Ref<PagedCarouselHandle>;
  data: readonly Item[];
  renderItem: (page: { item: Item; index: number }) => ReactNode;
  /** The window's width by default. */
  pageWidth?: number;
  /** Read when the first pages arrive; later changes are ignored. */
  initialIndex?: number;
  /** Called once for each change of page, whether by a swipe, an indicator or `scrollToIndex`. */
  onIndexChange?: (index: number) => void;
  /** With it, a row of indicators appears under the pages, each a button with this accessibility label. */
  getIndicatorLabel?: (item: Item, index: number) => string;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** A carousel that shows one page at a time. The pages should be equally tall: only those nearby are mounted. */
export function PagedCarousel<Item>(props: Props<Item>) {
  return props.data.length > 0 && <Pages {...props} />;
}

function Pages<Item>({
  ref,
  data,
  renderItem,
  pageWidth,
  initialIndex = 0,
  onIndexChange,
  getIndicatorLabel,
  style,
  testID,
}: Props<Item>) {
  const windowWidth = useWindowDimensions().width;
  const width = pageWidth ?? windowWidth;
  const clamp = (index: number) => Math.max(0, Math.min(index, data.length - 1));

  const [position, setPosition] = useState(clamp(initialIndex));
  const current = clamp(position);
  // Scroll events can outrun renders, so they compare with this rather than with the state.
  const reported = useRef(position);
  // Phones show the first frame at this offset; a browser ignores it and relies on the effect below.
  const [contentOffset] = useState({ x: position * width, y: 0 });

  const scroller = useRef<ScrollView>(null);
  useBrowserScrolling(scroller, width);
  const alignPage = () => {
    scroller.current?.scrollTo({ x: reported.current * width, animated: false });
  };
  useLayoutEffect(alignPage, [width]);
  // Android may lay wider pages out after the effect has run, which cuts its offset short.
  const laidOutWidth = useRef(width);
  const realignAfterResize = () => {
    if (laidOutWidth.current !== width) alignPage();
    laidOutWidth.current = width;
  };

  const scrollToIndex = (index: number) => {
    const target = clamp(index);
    // Gliding further than the next page would report every page on the way.
    scroller.current?.scrollTo({ x: target * width, animated: Math.abs(target - reported.current) === 1 });
  };
  useImperativeHandle(ref, () => ({ scrollToIndex }));

  const trackPage = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    // While the pages are being resized, an offset says nothing about the page.
    if (laidOutWidth.current !== width) return;
    const index = clamp(Math.round(nativeEvent.contentOffset.x / width));
    if (index === reported.current) return;
    reported.current = index;
    setPosition(index);
    onIndexChange?.(index);
  };

  return (
    <View style={[{ width }, style]}>
      <ScrollView
        ref={scroller}
        testID={testID}
        horizontal
        scrollsToTop={false}
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        contentOffset={contentOffset}
        onContentSizeChange={realignAfterResize}
        onScroll={trackPage}
        scrollEventThrottle={16}
      >
        {data.map((item, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a page is its position
          <View key={index} style={{ width }}>
            {Math.abs(index - current) <= NEARBY_PAGES && renderItem({ item, index })}
          </View>
        ))}
      </ScrollView>
      {getIndicatorLabel && (
        <View style={styles.indicators}>
          {data.map((item, index) => (
            <Touchable
              // biome-ignore lint/suspicious/noArrayIndexKey: a page is its position
              key={index}
              accessibilityLabel={getIndicatorLabel(item, index)}
              aria-selected={index === current}
              onPress={() => scrollToIndex(index)}
              style={styles.indicator}
            >
              <View style={[styles.bar, index === current && styles.currentBar]} />
            </Touchable>
          ))}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  indicators: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center' },
  indicator: { paddingHorizontal: scale(2), paddingVertical: scale(12) },
  bar: { width: scale(16), height: scale(2), borderRadius: scale(1), backgroundColor: palette.mildGray },
  currentBar: { backgroundColor: palette.orvaneYellow },
});
