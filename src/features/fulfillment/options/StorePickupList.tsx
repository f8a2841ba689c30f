import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useAnnouncement } from '@/ui/base/useAnnouncement';
import { LoadingIndicator } from '@/ui/screen/LoadingIndicator';
import type { PickupEntry } from './getPickupEntries';
import { StoreSearch, type StoreSearchControls, storeSearchHeight } from './StoreSearch';

interface Props extends StoreSearchControls {
  isLoading: boolean;
  stores: PickupEntry[];
  /** Must give each store a key. */
  renderStore: (entry: PickupEntry, index: number) => ReactNode;
  /** The phrase of the last search. */
  searchPhrase: string;
  searchFieldStyle?: StyleProp<ViewStyle>;
}

const noStoresMessage = 'No stores near this address with your items in stock';

/** The search field, and under it the stores that were found. */
export function StorePickupList({
  isLoading,
  stores,
  renderStore,
  searchPhrase,
  searchFieldStyle,
  ...search
}: Props) {
  const [searchHeight, setSearchHeight] = useState(0);
  const hasSearched = search.isLocationEnabled || !!searchPhrase;
  const foundNothing = !isLoading && stores.length === 0 && hasSearched;
  const announcement = useAnnouncement(foundNothing ? noStoresMessage : undefined);
  return (
    <View style={[styles.section, { minHeight: searchHeight }]}>
      <StoreSearch
        {...search}
        height={searchHeight}
        onHeightChange={setSearchHeight}
        style={searchFieldStyle}
      />
      {isLoading && (
        <View style={styles.loading}>
          <LoadingIndicator visible />
        </View>
      )}
      {!isLoading && stores.length > 0 && (
        <View role="radiogroup" accessibilityLabel="Stores List">
          {stores.map(renderStore)}
        </View>
      )}
      {foundNothing && (
        <ScaledText {...announcement} style={styles.empty}>
          {noStoresMessage}
        </ScaledText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  section: { paddingTop: storeSearchHeight },
  loading: { height: scale(120) },
  empty: { ...typography.small, margin: scale(16), textAlign: 'center', color: palette.mediumVoid },
});
