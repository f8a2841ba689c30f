import { SortingCriteria } from '@client/contract/catalog/reviewEnums';
import { StyleSheet, View } from 'react-native';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Picker } from '@/ui/controls/Picker';

const sortingOptions = [
  { label: 'Most Recent', value: SortingCriteria.Newest },
  { label: 'Most Helpful', value: SortingCriteria.MostHelpful },
  { label: 'Lowest Rated', value: SortingCriteria.LowestRating },
  { label: 'Highest Rated', value: SortingCriteria.HighestRating },
  { label: 'Oldest', value: SortingCriteria.Oldest },
] as const;

export const defaultSorting: SortingCriteria = sortingOptions[0].value;

interface Props {
  selected: SortingCriteria;
  onSelect: (sortBy: SortingCriteria) => void;
  showLabel?: boolean;
}

export const ProductReviewSortPicker = ({ selected, onSelect, showLabel = false }: Props) => (
  <View style={styles.row}>
    {showLabel && <ScaledText style={typography.smallDemi}>Sort By</ScaledText>}
    <View style={styles.box}>
      <Picker
        items={sortingOptions}
        selected={selected}
        onSelect={onSelect}
        accessibilityLabel="Review Sort"
      />
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: scale(16), marginBottom: scale(16) },
  box: { flex: 1, borderWidth: scale(1), borderRadius: scale(4), borderColor: palette.grayer },
});
