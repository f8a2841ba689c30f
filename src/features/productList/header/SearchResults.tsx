import { useRoute } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { countOf } from '@/core/texts/countOf';
import { ScaledText } from '@/ui/base/ScaledText';
import { headerStyle, scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Icon } from '@/ui/controls/Icon';
import { Touchable } from '@/ui/controls/Touchable';
import { RefineIcon } from '@/ui/icons/filterIcons';
import { eyebrowOverlap } from '@/ui/screen/HeaderEyebrowStyles';

export const resultsBarHeight = scale(70);

/** The number of results and the way to the refinement screen. The whole bar is one button. */
export function SearchResults({
  resultCount,
  onRefineClick,
}: {
  resultCount: number;
  onRefineClick: () => void;
}) {
  const isProductsRoute = useRoute().name === 'Products';
  const count = countOf(resultCount, 'Result');
  const refine = () => {
    if (isProductsRoute) {
      AnalyticsService.trackGAEvent({
        category: EventCategory.ProductList,
        action: 'refine',
        label: 'click',
      });
    }
    onRefineClick();
  };
  return (
    <View style={styles.bar}>
      <Touchable accessibilityLabel={`${count}, Sort & Filter`} onPress={refine} style={styles.button}>
        <ScaledText testID="Search Results" numberOfLines={1} style={styles.count}>
          {count}
        </ScaledText>
        <Icon Image={RefineIcon} imageSize={scale(16)} />
        <ScaledText style={typography.bodyDemi}>Sort & Filter</ScaledText>
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { ...headerStyle, zIndex: 1, height: resultsBarHeight, paddingTop: eyebrowOverlap },
  button: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: scale(8),
    paddingHorizontal: scale(16),
  },
  count: { ...typography.bodyDemi, flex: 1 },
});
