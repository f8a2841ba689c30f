import { useCallback, useMemo, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { List, type ListRef } from '@/ui/display/List';
import { Alphabet } from './Alphabet';
import { AlphabetListItem } from './AlphabetListItem';
import { type AlphabetRow, addHeaders, getFirstLetter, getHeaderOffsets } from './alphabetRows';

interface Props {
  /** All different, in any order. */
  items: readonly string[];
  selectedItem?: string;
  onSelect: (item: string) => void;
  /** Disables the names, but not the index. */
  disabled?: boolean;
}

/** Names under the letters they begin with, and an index of letters that scrolls to them. */
export function AlphabetList({ items, selectedItem, onSelect, disabled = false }: Props) {
  const list = useRef<ListRef<AlphabetRow>>(null);
  const rows = useMemo(() => addHeaders(items, [...new Set(items.map(getFirstLetter))]), [items]);
  const offsets = useMemo(() => getHeaderOffsets(rows), [rows]);
  const scrollToHeader = useCallback(
    (letter: string) => {
      const offset = offsets.get(letter);
      if (offset !== undefined) list.current?.scrollToOffset({ offset, animated: true });
    },
    [offsets],
  );
  const renderItem = useCallback(
    ({ item }: { item: AlphabetRow }) => (
      <AlphabetListItem
        item={item}
        isSelected={item.name === selectedItem}
        onSelect={onSelect}
        disabled={disabled}
      />
    ),
    [selectedItem, onSelect, disabled],
  );
  if (items.length === 0) return null;
  return (
    <View style={styles.row}>
      <View style={styles.list}>
        <List
          ref={list}
          data={rows}
          renderItem={renderItem}
          keyExtractor={getKey}
          // Rows of one type have the same height, so the list can locate those it has not rendered yet.
          getItemType={getKind}
        />
      </View>
      <Alphabet scrollToHeader={scrollToHeader} />
    </View>
  );
}

const getKind = ({ isHeader }: AlphabetRow) => (isHeader ? 'header' : 'name');
const getKey = (row: AlphabetRow) => `${getKind(row)} ${row.name}`;

const styles = StyleSheet.create({ row: { flex: 1, flexDirection: 'row' }, list: { flex: 1 } });
