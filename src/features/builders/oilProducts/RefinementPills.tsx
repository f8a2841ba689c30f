import { StyleSheet } from 'react-native';
import type { OilBundleFilters, OilFilterOption } from '@/core/navigation/routeParams';
import { RefinementPill } from '@/features/productList/header/RefinementPill';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Icon } from '@/ui/controls/Icon';
import { Carousel } from '@/ui/display/Carousel';
import { RemoteImage } from '@/ui/display/RemoteImage';
import { OilFilterIcon } from '@/ui/icons/oilBundleIcons';

export enum PillCategory {
  Brand = 'brand',
  Type = 'type',
  Weight = 'weight',
}

interface Props extends OilBundleFilters {
  onPress: () => void;
  onCancel: (category: PillCategory, option: OilFilterOption) => void;
}

/** The chosen weights, brands and types. A weight can't be cleared here: the search needs at least one. */
export function RefinementPills({ weights, brands, types, onPress, onCancel }: Props) {
  const pills = [
    ...weights.map((option) => ({ category: PillCategory.Weight, option })),
    ...brands.map((option) => ({ category: PillCategory.Brand, option })),
    ...types.map((option) => ({ category: PillCategory.Type, option })),
  ];
  return (
    <Carousel
      data={pills}
      keyExtractor={({ category, option }) => `${category} ${option.id}`}
      initialNumToRender={pills.length}
      style={styles.band}
      contentContainerStyle={styles.pills}
      renderItem={({ item: { category, option } }) => (
        <RefinementPill
          label={option.value}
          onPress={onPress}
          onCancel={category === PillCategory.Weight ? undefined : () => onCancel(category, option)}
        >
          {category === PillCategory.Brand ? <Brand option={option} /> : undefined}
        </RefinementPill>
      )}
    />
  );
}

function Brand({ option }: { option: OilFilterOption }) {
  return (
    <>
      <RemoteImage
        uri={option.imageUrl}
        placeholder={<Icon Image={OilFilterIcon} imageSize={scale(16)} />}
        style={styles.logo}
      />
      <ScaledText style={typography.captionDemi}>{option.value}</ScaledText>
    </>
  );
}

const styles = StyleSheet.create({
  band: { flexShrink: 0, backgroundColor: palette.lightGray },
  pills: { alignItems: 'center', paddingVertical: scale(10) },
  logo: { width: scale(24), height: scale(24), marginRight: scale(8) },
});
