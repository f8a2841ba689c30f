import { useCallback, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { constructSearchSuggestionLabel } from '@/core/catalog/searchFilters';
import { useNavigationHistory } from '@/core/navigation/NavigationHistoryProvider';
import type { SearchHistoryItem } from '@/core/store/search';
import { ownSize } from '@/ui/base/ownSize';
import { ScaledText } from '@/ui/base/ScaledText';
import { generateHitSlop, scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { TextButton } from '@/ui/controls/TextButton';
import { LoadingIndicator } from '@/ui/screen/LoadingIndicator';
import { SearchSuggestionList } from './SearchSuggestionList';
import { trackSearchFrom } from './trackSearchFrom';
import type { CategorySuggestion } from './useMostUsedCategorySuggestions';

export type SuggestedCategory = Extract<
  SearchHistoryItem,
  { type: 'categorySuggestion' }
>['categorySuggestion'];

/** The handlers must be stable, or every key press renders every row. */
interface Props {
  searchPhrase: string;
  suggestions?: string[];
  /** Newest first. */
  searchHistory: SearchHistoryItem[];
  mostUsedCategorySuggestions?: CategorySuggestion[];
  isLoadingMostUsedCategorySuggestions: boolean;
  onSuggestionSelect: (phrase: string) => void;
  onCategorySuggestionSelect: (category: SuggestedCategory) => void;
  onRemoveFromSearchHistory: (item: SearchHistoryItem) => void;
  onClearSearchHistory: () => void;
  setLocalPhrase: (phrase: string) => void;
}

/** What the search screen offers under its field: suggestions, or else recent searches, or else popular categories. */
export function Search({
  searchPhrase,
  suggestions,
  searchHistory,
  mostUsedCategorySuggestions: categories,
  isLoadingMostUsedCategorySuggestions,
  onSuggestionSelect,
  onCategorySuggestionSelect,
  onRemoveFromSearchHistory,
  onClearSearchHistory,
  setLocalPhrase,
}: Props) {
  const { previousRouteName } = useNavigationHistory();
  const shownSuggestions = searchPhrase ? suggestions : undefined;
  const { title, items } = useMemo(
    () => chooseList(shownSuggestions, searchHistory, categories),
    [shownSuggestions, searchHistory, categories],
  );
  const isHistory = items === searchHistory;

  const choose = useCallback(
    (item: SearchHistoryItem) => {
      const label = constructSearchSuggestionLabel(item);
      const isCategory = !isHistory && item.type === 'categorySuggestion';
      trackSearchFrom(previousRouteName, isCategory ? 'category' : 'autosuggest', label);
      if (isHistory) setLocalPhrase(label);
      else if (isCategory) onCategorySuggestionSelect(item.categorySuggestion);
      else onSuggestionSelect(label);
    },
    [isHistory, previousRouteName, setLocalPhrase, onCategorySuggestionSelect, onSuggestionSelect],
  );

  return (
    <>
      <View style={styles.titleRow}>
        <ScaledText accessibilityRole="header" style={styles.title}>
          {title}
        </ScaledText>
        {isHistory && (
          <TextButton
            onPress={onClearSearchHistory}
            hitSlop={generateHitSlop(scale(8))}
            textStyle={styles.clear}
          >
            Clear All
          </TextButton>
        )}
      </View>
      {items.length === 0 && isLoadingMostUsedCategorySuggestions ? (
        <LoadingIndicator visible style={styles.loading} />
      ) : (
        <SearchSuggestionList
          items={items}
          showSearchHistory={isHistory}
          onSelect={choose}
          onRemoveFromSearchHistory={onRemoveFromSearchHistory}
        />
      )}
    </>
  );
}

function chooseList(
  suggestions: string[] = [],
  history: SearchHistoryItem[],
  categories: CategorySuggestion[] = [],
): { title: string; items: SearchHistoryItem[] } {
  if (suggestions.length > 0) {
    return {
      title: 'Suggestions',
      items: suggestions.map((suggestion) => ({ type: 'suggestion', suggestion })),
    };
  }
  if (history.length > 0) return { title: 'Recent Searches', items: history };
  return {
    title: 'Categories',
    items: categories.map((categorySuggestion) => ({ type: 'categorySuggestion', categorySuggestion })),
  };
}

const styles = StyleSheet.create({
  titleRow: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: scale(16),
    paddingTop: scale(16),
    paddingBottom: scale(4),
    paddingHorizontal: scale(16),
  },
  title: { ...typography.bodyBold, flex: 1 },
  clear: { ...typography.smallDemi, paddingVertical: scale(2), textDecorationLine: 'underline' },
  loading: { ...ownSize, marginTop: scale(64) },
});
