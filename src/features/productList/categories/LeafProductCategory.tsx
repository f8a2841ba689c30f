import type { ProductCategory } from '@client/contract/catalog/category';
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { CategoryService } from '@/core/catalog/CategoryService';
import { useFocusCheck } from '@/core/navigation/useFocusCheck';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { TextButton } from '@/ui/controls/TextButton';

interface Props {
  category: ProductCategory;
  isFirstLeafElement: boolean;
}

const trackCategoryListMenuPress = ({ name }: ProductCategory) =>
  AnalyticsService.trackGAEvent({ category: EventCategory.Shop, action: 'category list menu', label: name });

/** A category without sub-categories, which opens its product list. */
export const LeafProductCategory = memo(({ category, isFirstLeafElement }: Props) => {
  const isFocused = useFocusCheck();
  const { name, groupId } = category;
  const open = () => {
    // The second tap of a double tap would push another list.
    if (!isFocused()) return;
    trackCategoryListMenuPress(category);
    CategoryService.searchByCategory({ name, groupId }, {}, { useNativeBack: true });
  };
  return (
    <TextButton
      onPress={open}
      style={[styles.row, isFirstLeafElement && styles.first]}
      textStyle={typography.small}
    >
      {name}
    </TextButton>
  );
});

const styles = StyleSheet.create({
  row: { paddingVertical: scale(16), borderTopWidth: scale(1), borderTopColor: palette.lightGray },
  first: { marginTop: scale(16) },
});
