import { type Ref, useImperativeHandle, useRef } from 'react';
import { FlatList, type FlatListProps } from 'react-native';
import { scale } from '../base/scale';
import { useBrowserScrolling } from './useBrowserScrolling';

export type CarouselHandle = { scrollToStart(options?: { animated?: boolean }): void };

interface Props<Item> extends Omit<FlatListProps<Item>, 'horizontal'> {
  ref?: Ref<CarouselHandle>;
  /** The space between two cards. */
  gap?: number;
  /** The space before the first card and after the last. */
  inset?: number;
}

/**
 * A horizontal row of cards; other props go to its `FlatList`. It clips what it holds, so leave room for the cards'
 * shadows with a vertical padding in `contentContainerStyle`. For one page at a time, see `PagedCarousel`.
 */
export function Carousel<Item>({
  ref,
  gap = scale(8),
  inset = scale(16),
  style,
  contentContainerStyle,
  ...rest
}: Props<Item>) {
  const list = useRef<FlatList<Item>>(null);
  useBrowserScrolling(list);
  useImperativeHandle(
    ref,
    () => ({
      scrollToStart: ({ animated = true } = {}) => list.current?.scrollToOffset({ offset: 0, animated }),
    }),
    [],
  );
  return (
    <FlatList
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      // Android would drop cards that are partly out of view together with their shadows.
      removeClippedSubviews={false}
      initialNumToRender={5}
      windowSize={5}
      {...rest}
      ref={list}
      horizontal
      // A tap on an iPhone's status bar scrolls the page up only if no other scroll view in sight would do the same.
      scrollsToTop={false}
      style={[{ flexGrow: 0 }, style]}
      contentContainerStyle={[{ gap, paddingHorizontal: inset }, contentContainerStyle]}
    />
  );
}
