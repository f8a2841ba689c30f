import type { Store } from '@client/contract/vehicles/store';
import { memo, useEffect, useMemo, useRef } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { AccessibilityService } from '@/ui/base/AccessibilityService';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useAnnouncement } from '@/ui/base/useAnnouncement';
import { SelectableCardLayout } from '@/ui/controls/SelectableCardLayout';
import { useSelectStorePress } from '../details/useStoreChoice';
import { StoreInfo } from '../info/StoreInfo';
import { StoreActionsLine } from './StoreActionsLine';
import type { StoreCardProps, StoreViewProps } from './storeViewProps';

const NO_STORES = 'No stores in this area';

/** The found stores as cards. The default store leads, even while a flow has chosen another. */
export function StoreList({
  stores,
  defaultStoreId,
  selectedStoreId,
  showMissingStoresMessage,
  ...choosing
}: StoreViewProps & { defaultStoreId?: string }) {
  const ordered = useMemo(
    () => [
      ...stores.filter(({ id }) => id === defaultStoreId),
      ...stores.filter(({ id }) => id !== defaultStoreId),
    ],
    [stores, defaultStoreId],
  );
  // A chosen card moves to the top: follow it, or it would seem to vanish.
  const list = useRef<FlatList<Store>>(null);
  useEffect(() => {
    if (defaultStoreId) list.current?.scrollToOffset({ offset: 0 });
  }, [defaultStoreId]);
  const announcement = useAnnouncement(showMissingStoresMessage ? NO_STORES : undefined);

  if (stores.length === 0) {
    return (
      showMissingStoresMessage && (
        <ScaledText {...announcement} style={styles.message}>
          {NO_STORES}
        </ScaledText>
      )
    );
  }
  // A screen reader scrolls a card to the top of the list, which must then not be under the search bar.
  const startsBelowBar = AccessibilityService.getIsScreenReaderEnabled();
  return (
    // Not the kit's `List`: a recycled card would take its running choice to another store.
    <FlatList
      ref={list}
      data={ordered}
      extraData={selectedStoreId}
      keyExtractor={({ id }) => id}
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode="on-drag"
      style={[styles.list, startsBelowBar && styles.belowBar]}
      contentContainerStyle={[styles.content, !startsBelowBar && styles.underBar]}
      renderItem={({ item, index }) => (
        <View role="group" accessibilityLabel={`Store Card ${index}`}>
          <StoreListCard {...choosing} store={item} isSelectedStore={item.id === selectedStoreId} />
        </View>
      )}
    />
  );
}

const StoreListCard = memo(function StoreListCard({
  store,
  isSelectedStore,
  selectStore,
  storeDetailsOptions,
}: StoreCardProps) {
  const select = useSelectStorePress(selectStore, store.id);
  return (
    <SelectableCardLayout
      isSelected={isSelectedStore}
      onPress={select}
      actions={
        <View style={styles.actions}>
          <StoreActionsLine store={store} storeDetailsOptions={storeDetailsOptions} />
        </View>
      }
    >
      <StoreInfo store={store} distance={store.distanceMiles} isSelectedStore={isSelectedStore} />
    </SelectableCardLayout>
  );
});

const styles = StyleSheet.create({
  list: { flex: 1 },
  belowBar: { marginTop: scale(82) },
  underBar: { paddingTop: scale(82) },
  content: { paddingBottom: scale(131) },
  actions: { marginHorizontal: scale(8) },
  message: {
    ...typography.subtitle,
    marginTop: scale(104),
    marginHorizontal: scale(16),
    textAlign: 'center',
  },
});
