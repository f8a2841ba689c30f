import { useEffect, useRef } from 'react';
import { ScrollView, type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import type { PrivacyMode } from '@/platform/vendors/RecordingPrivacy';
import { PrivacyWrapper } from '../base/PrivacyWrapper';
import { palette } from '../base/palette';
import { ScaledText } from '../base/ScaledText';
import { scale } from '../base/scale';
import { typography } from '../base/typography';
import { List, type ListRef } from '../display/List';
import { Touchable } from './Touchable';

interface Props {
  items: readonly string[];
  selectedItem?: string;
  onSelect: (item: string, index: number) => void;
  /** When false, renders all rows at once in a plain scroll view. */
  virtualized?: boolean;
  /** For the virtualized list; defaults to the row's index. */
  keyExtractor?: (item: string, index: number) => string;
  accessibilityLabel?: string;
  itemAccessibilityLabelPrefix?: string;
  itemTestID?: string;
  textStyle?: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
  disabled?: boolean;
  privacy?: PrivacyMode;
}

/** A list of texts to choose from. Rows can be pressed while the keyboard is open, and it stays open. */
export function TouchableList({
  items,
  selectedItem,
  onSelect,
  virtualized = true,
  keyExtractor = (_, index) => String(index),
  accessibilityLabel,
  itemAccessibilityLabelPrefix = '',
  itemTestID,
  textStyle,
  style,
  disabled = false,
  privacy,
}: Props) {
  const list = useRef<ListRef<string>>(null);
  useEffect(() => {
    if (items.length > 0) list.current?.scrollToOffset({ offset: 0, animated: false });
  }, [items]);

  const renderItem = (item: string, index: number) => (
    <Touchable
      key={index}
      onPress={() => onSelect(item, index)}
      disabled={disabled}
      aria-selected={item === selectedItem}
      accessibilityLabel={itemAccessibilityLabelPrefix + item}
      testID={itemTestID}
      style={[styles.row, index > 0 && styles.separated, item === selectedItem && styles.selected]}
    >
      <PrivacyWrapper privacy={privacy}>
        <ScaledText style={[styles.text, textStyle]}>{item}</ScaledText>
      </PrivacyWrapper>
    </Touchable>
  );
  const common = { accessibilityLabel, style, keyboardShouldPersistTaps: 'always' } as const;
  if (!virtualized) {
    return (
      // Bouncing without anything to scroll, it would keep a drag from the page around it.
      <ScrollView {...common} alwaysBounceVertical={false}>
        {items.map(renderItem)}
      </ScrollView>
    );
  }
  return (
    <List
      {...common}
      ref={list}
      data={items}
      extraData={selectedItem}
      keyExtractor={keyExtractor}
      renderItem={({ item, index }) => renderItem(item, index)}
    />
  );
}

const styles = StyleSheet.create({
  row: { padding: scale(16) },
  separated: { borderTopWidth: scale(1), borderTopColor: palette.lightGray },
  selected: { backgroundColor: palette.orvaneYellow },
  text: typography.bodyDemi,
});
