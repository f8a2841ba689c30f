import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { palette } from '@/ui/base/palette';
import { cardShadow, scale } from '@/ui/base/scale';
import { Carousel } from '@/ui/display/Carousel';
import { SkeletonLoading } from '@/ui/screen/SkeletonLoading';
import {
  type CategorySuggestions,
  useMostUsedCategorySuggestions,
} from '../suggestions/useMostUsedCategorySuggestions';
import { defaultCategories } from './defaultCategories';
import { HomeSearchSkeleton } from './HomeSearchSkeleton';
import { defaultSearchTitle, SearchBox } from './SearchBox';
import { SearchCategorySuggestion } from './SearchCategorySuggestion';

interface Props {
  onSearchPress: () => void;
  onBarcodeButtonPress: () => void;
}

/** The first section of the home screen: the search box above a row of popular categories. */
export function HomeSearch({ onSearchPress, onBarcodeButtonPress }: Props) {
  const { data, loading } = useMostUsedCategorySuggestions();
  return (
    <View>
      <SearchBox
        title={defaultSearchTitle}
        searchIconSize="small"
        activeOpacity={0.9}
        onPress={onSearchPress}
        onBarcodeButtonPress={onBarcodeButtonPress}
        buttonStyle={styles.searchBox}
        containerStyle={styles.field}
      />
      <SkeletonLoading isLoading={loading} skeleton={<HomeSearchSkeleton />}>
        <Pills categories={data} />
      </SkeletonLoading>
    </View>
  );
}

// A component of its own, so that the app's first frame evaluates neither the list nor the default categories. Memoised,
// because the home screen renders several times on each return.
const Pills = memo(function Pills({
  categories = defaultCategories,
}: {
  categories: CategorySuggestions | undefined;
}) {
  const pills = categories.mostUsedCategorySuggestions;
  return (
    <Carousel
      data={pills}
      gap={0}
      keyExtractor={(_pill, index) => String(index)}
      renderItem={({ item, index }) => (
        <SearchCategorySuggestion categorySuggestion={item} withRightMargin={index < pills.length - 1} />
      )}
    />
  );
});

const styles = StyleSheet.create({
  searchBox: { marginHorizontal: scale(16), marginBottom: scale(16) },
  field: { ...cardShadow, backgroundColor: palette.pure },
});
