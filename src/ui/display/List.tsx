import { FlashList, type FlashListProps, type FlashListRef } from '@shopify/flash-list';
import type { Ref } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

export type ListRef<Item> = FlashListRef<Item>;

export type ListProps<Item> = Omit<FlashListProps<Item>, 'style'> & {
  ref?: Ref<ListRef<Item>>;
  style?: StyleProp<ViewStyle>;
};

/** A long list: it renders only the visible rows and recycles their views. */
export function List<Item>({ style, ...rest }: ListProps<Item>) {
  return <FlashList keyboardShouldPersistTaps="handled" {...rest} style={StyleSheet.flatten(style)} />;
}
