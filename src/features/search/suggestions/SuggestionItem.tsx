import { isEqual } from '@client/core/util/isEqual';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { constructSearchSuggestionLabel } from '@/core/catalog/searchFilters';
import type { SearchHistoryItem } from '@/core/store/search';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Icon } from '@/ui/controls/Icon';
import { IconButton } from '@/ui/controls/IconButton';
import { Touchable } from '@/ui/controls/Touchable';
import { CloseIcon, SearchDarkIcon } from '@/ui/icons/commonIcons';

interface Props {
  item: SearchHistoryItem;
  isSearchHistoryItem: boolean;
  onSelect: (item: SearchHistoryItem) => void;
  onRemoveFromSearchHistory: (item: SearchHistoryItem) => void;
}

/** One suggestion, recent search or category. */
export const SuggestionItem = memo(
  ({ item, isSearchHistoryItem, onSelect, onRemoveFromSearchHistory }: Props) => {
    const label = constructSearchSuggestionLabel(item);
    return (
      // The buttons are siblings: a screen reader cannot reach one inside another.
      <View style={styles.row}>
        {isSearchHistoryItem && (
          <IconButton
            accessibilityLabel="Remove from search history"
            onPress={() => onRemoveFromSearchHistory(item)}
            Icon={<Icon Image={CloseIcon} imageSize={scale(8)} />}
            style={styles.remove}
          />
        )}
        <Touchable
          accessibilityLabel={`Choose ${label}`}
          onPress={() => onSelect(item)}
          style={styles.choice}
        >
          <ScaledText testID="Suggestion Text" numberOfLines={2} style={styles.label}>
            {label}
          </ScaledText>
          <Icon Image={SearchDarkIcon} imageSize={scale(12)} color={palette.mediumVoid} />
        </Touchable>
      </View>
    );
  },
  // Each response brings new records, mostly with the same texts.
  (before, now) =>
    isEqual(before.item, now.item) &&
    before.isSearchHistoryItem === now.isSearchHistoryItem &&
    before.onSelect === now.onSelect &&
    before.onRemoveFromSearchHistory === now.onRemoveFromSearchHistory,
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    marginHorizontal: scale(16),
    borderBottomWidth: scale(1),
    borderBottomColor: palette.lightGray,
  },
  remove: { width: scale(42), marginLeft: -scale(10) },
  choice: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: scale(12),
    paddingVertical: scale(12),
    paddingRight: scale(4),
  },
  label: { ...typography.body, flex: 1 },
});
