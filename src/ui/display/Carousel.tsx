import { type Ref, useCallback, useImperativeHandle, useRef } from 'react';
import {
  FlatList,
  type FlatListProps,
  type ListRenderItem,
  Platform,
  View,
  type ViewStyle,
} from 'react-native';
import { scale } from '../base/scale';
import { useBrowserScrolling } from './useBrowserScrolling';

export type CarouselHandle = { scrollToStart(options?: { animated?: boolean }): void };

interface Props<Item> extends Omit<FlatListProps<Item>, 'horizontal' | 'renderItem' | 'snapToInterval'> {
  ref?: Ref<CarouselHandle>;
  renderItem: ListRenderItem<Item>;
  /** The space between two cards. */
  gap?: number;
  /** The space before the first card and after the last. */
  inset?: number;
  /** The width that all cards share. With it, the row comes to rest at the start of a card. */
  snapWidth?: number;
}

// A browser snaps to elements, not to distances. The row keeps cards as tall as the tallest, as without a wrapper.
const snapTarget = { flex: 1, flexDirection: 'row', scrollSnapAlign: 'start' } as ViewStyle;

/**
 * A horizontal row of cards; other props go to its `FlatList`. It clips what it holds, so leave room for the cards'
 * shadows with a vertical padding in `contentContainerStyle`. For one page at a time, see `PagedCarousel`.
 */
export function Carousel<Item>({
  ref,
  renderItem,
  gap = scale(8),
  inset = scale(16),
  snapWidth,
  style,
  contentContainerStyle,
  ...rest
}: Props<Item>) {
  const list = useRef<FlatList<Item>>(null);
  const interval = snapWidth && snapWidth + gap;
  useBrowserScrolling(list, { interval, inset });
  useImperativeHandle(
    ref,
    () => ({
      scrollToStart: ({ animated = true } = {}) => list.current?.scrollToOffset({ offset: 0, animated }),
    }),
    [],
  );
  const renderSnapTarget = useCallback<ListRenderItem<Item>>(
    (info) => <View style={snapTarget}>{renderItem(info)}</View>,
    [renderItem],
  );
  return (
    <FlatList
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      // Android would drop cards that are partly out of view together with their shadows.
      removeClippedSubviews={false}
      initialNumToRender={5}
      windowSize={5}
      decelerationRate={interval ? 'fast' : 'normal'}
      {...rest}
      ref={list}
      horizontal
      snapToInterval={interval}
      renderItem={interval && Platform.OS === 'web' ? renderSnapTarget : renderItem}
      style={[{ flexGrow: 0 }, style]}
      contentContainerStyle={[{ gap, paddingHorizontal: inset }, contentContainerStyle]}
    />
  );
}
