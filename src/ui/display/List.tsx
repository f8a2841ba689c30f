import { FlashList, type FlashListProps, type FlashListRef } from '@shopify/flash-list';
import type { Ref } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { RowStateProvider } from './useRowState';

export type ListRef<Item> = FlashListRef<Item>;

export type ListProps<Item> = Omit<FlashListProps<Item>, 'style'> & {
  ref?: Ref<ListRef<Item>>;
  style?: StyleProp<ViewStyle>;
};

/** A long list: it renders only the visible rows and recycles their views. See `useRowState` for what a row holds. */
export function List<Item>({ style, ...rest }: ListProps<Item>) {
  return (
    <RowStateProvider>
      <FlashList keyboardShouldPersistTaps="handled" {...rest} style={StyleSheet.flatten(style)} />
    </RowStateProvider>
  );
}
