import type { Specification } from '@client/contract/catalog/product';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';

/** A product's specifications as a table of names and values. */
export const ProductSpecifications = memo(function ProductSpecifications({
  specifications,
}: {
  specifications: readonly Specification[];
}) {
  return specifications.map(({ name, value }, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: a name may occur with several values
    <View key={index} accessible style={styles.row}>
      <ScaledText style={styles.name}>{name}</ScaledText>
      <ScaledText style={styles.value}>{value}</ScaledText>
    </View>
  ));
});

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    gap: scale(12),
    paddingVertical: scale(8),
    borderBottomWidth: 1,
    borderBottomColor: palette.lightGray,
  },
  name: { ...typography.body, width: scale(130) },
  value: { ...typography.body, flex: 1, fontWeight: FontWeight.Book },
});
