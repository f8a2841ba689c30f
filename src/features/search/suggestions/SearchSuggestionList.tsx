import { memo } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import type { SearchHistoryItem } from '@/core/store/search';
import { SuggestionItem } from './SuggestionItem';

interface Props {
  items: SearchHistoryItem[];
  /** The items are recent searches, which can be removed. */
  showSearchHistory: boolean;
  onSelect: (item: SearchHistoryItem) => void;
  onRemoveFromSearchHistory: (item: SearchHistoryItem) => void;
}

export const SearchSuggestionList = memo(({ items, showSearchHistory, ...handlers }: Props) => (
  <FlatList
    role="list"
    accessibilityLabel="Search Suggestions List"
    data={items}
    initialNumToRender={16}
    keyExtractor={(_item, index) => String(index)}
    keyboardShouldPersistTaps="handled"
    style={styles.list}
    renderItem={({ item, index }) => (
      <View role="listitem" accessibilityLabel={`Search Suggestion ${index}`}>
        <SuggestionItem item={item} isSearchHistoryItem={showSearchHistory} {...handlers} />
      </View>
    )}
  />
));

const styles = StyleSheet.create({ list: { flex: 1 } });
