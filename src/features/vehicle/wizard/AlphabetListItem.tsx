import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { TextButton } from '@/ui/controls/TextButton';
import { type AlphabetRow, headerHeight, itemHeight } from './alphabetRows';

interface Props {
  item: AlphabetRow;
  isSelected: boolean;
  onSelect: (name: string) => void;
  disabled: boolean;
}

export const AlphabetListItem = memo(function AlphabetListItem({
  item: { name, isHeader },
  isSelected,
  onSelect,
  disabled,
}: Props) {
  if (isHeader)
    return (
      <View style={styles.header}>
        <ScaledText accessibilityRole="header" style={styles.letter}>
          {name}
        </ScaledText>
      </View>
    );
  return (
    <TextButton
      aria-selected={isSelected}
      onPress={() => onSelect(name)}
      disabled={disabled}
      style={[styles.item, isSelected && styles.selected]}
      textStyle={styles.name}
      textProps={{ numberOfLines: 1 }}
    >
      {name}
    </TextButton>
  );
});

const styles = StyleSheet.create({
  header: {
    justifyContent: 'center',
    height: headerHeight,
    paddingHorizontal: scale(16),
    backgroundColor: palette.lightGray,
  },
  letter: { ...typography.captionLabel, fontWeight: FontWeight.Demi },
  item: {
    justifyContent: 'center',
    height: itemHeight,
    paddingHorizontal: scale(16),
    borderTopWidth: scale(1),
    borderTopColor: palette.lightGray,
  },
  selected: { backgroundColor: palette.orvaneYellow },
  name: typography.bodyDemi,
});
