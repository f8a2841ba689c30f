import { StyleSheet } from 'react-native';
import type { SearchCategory, SearchPreferences } from '@/core/catalog/searchPreferences';
import { FontWeight } from '@/ui/base/fontFaces';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useAnnouncement } from '@/ui/base/useAnnouncement';
import { SearchCategoryBanner } from '../header/SearchCategoryBanner';
import { EmptyProductListRecommendations } from './EmptyProductListRecommendations';
import { NoResultsSuggestions } from './NoResultsSuggestions';

interface Props {
  /** Replaces the usual message. */
  message?: string;
  searchCategory?: SearchCategory;
  searchPreferences?: SearchPreferences;
  showNoResultsSuggestions?: boolean;
  showRecommendations?: boolean;
}

/** What a search without products shows. */
export function ProductListEmpty({
  message,
  searchCategory,
  searchPreferences,
  showNoResultsSuggestions = false,
  showRecommendations = false,
}: Props) {
  const text = message || "Sorry, we didn't find any results matching this search.";
  useAnnouncement(text);
  return (
    <>
      {searchCategory && <SearchCategoryBanner searchCategory={searchCategory} />}
      <ScaledText style={!message && showNoResultsSuggestions ? styles.compact : styles.large}>
        {text}
      </ScaledText>
      {showNoResultsSuggestions && <NoResultsSuggestions />}
      {showRecommendations && <EmptyProductListRecommendations searchPreferences={searchPreferences} />}
    </>
  );
}

const styles = StyleSheet.create({
  large: {
    ...typography.title,
    marginHorizontal: scale(16),
    marginVertical: scale(32),
    fontWeight: FontWeight.Medium,
    textAlign: 'center',
  },
  compact: { ...typography.small, marginHorizontal: scale(16), marginTop: scale(8), marginBottom: scale(16) },
});
