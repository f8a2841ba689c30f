import { StyleSheet, View } from 'react-native';
import type { FacetFilterOption } from '@/core/catalog/searchPreferences';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { inaccessible } from '@/ui/controls/viewUtils';
import { Stars } from '@/ui/display/Stars';
import { getStarCount } from './facetOptions';
import type { FilterHandlers } from './RefinementCheckBox';
import { trackRefinement } from './refinementAnalytics';
import { refinementStyles } from './refinementStyles';

interface Props extends FilterHandlers {
  facetName: string;
  options: FacetFilterOption[];
  selected: FacetFilterOption[];
}

/** The facet of the review average: a star selects its own value and all higher ones. */
export function Ratings({ facetName, options, selected, selectFilter, deselectFilter }: Props) {
  const selectedCounts = selected.map(getStarCount);
  const setLevel = (level: number) => {
    trackRefinement('ratings', `${level} stars`);
    if (level === 0) {
      for (const option of selected) deselectFilter(option);
      return;
    }
    for (const option of options) {
      const stars = getStarCount(option);
      const isSelected = selectedCounts.includes(stars);
      if (stars >= level && !isSelected) selectFilter(option);
      if (stars < level && isSelected) deselectFilter(option);
    }
  };
  return (
    <View style={[refinementStyles.section, refinementStyles.lineAbove, styles.row]}>
      <ScaledText style={typography.bodyDemi}>{facetName}</ScaledText>
      <View style={styles.level}>
        <Stars
          rating={selected.length > 0 ? Math.min(...selectedCounts) : 0}
          starSize={scale(22)}
          onPress={setLevel}
          buttonStyle={styles.star}
        />
        <ScaledText {...inaccessible()} style={typography.small}>
          {' and up'}
        </ScaledText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: scale(8),
    paddingVertical: scale(8),
  },
  level: { flexDirection: 'row', alignItems: 'center' },
  star: { marginHorizontal: 0, paddingHorizontal: scale(4), paddingVertical: scale(11) },
});
