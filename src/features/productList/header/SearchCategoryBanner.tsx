import { StyleSheet, View } from 'react-native';
import { getCategoryBannerESpotName } from '@/core/catalog/searchFilters';
import type { SearchCategory } from '@/core/catalog/searchPreferences';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { useFlag } from '@/core/flags/useFlag';
import { DynamicComponent } from '@/features/content/page/DynamicComponent';
import { scale } from '@/ui/base/scale';

/** The managed content above the products of a category. */
export function SearchCategoryBanner({ searchCategory }: { searchCategory?: SearchCategory }) {
  const isEnabled = useFlag<boolean>(LaunchDarklyFlags.EnablePlpCategoryDetails, false);
  if (!isEnabled || !searchCategory) return null;
  return (
    <View style={styles.banner}>
      <DynamicComponent componentId={getCategoryBannerESpotName(searchCategory)} />
    </View>
  );
}

const styles = StyleSheet.create({ banner: { marginHorizontal: scale(16) } });
