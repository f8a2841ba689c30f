import type { Store } from '@client/contract/vehicles/store';
import { ScrollView, StyleSheet, View } from 'react-native';
import { formatStorePhone } from '@/core/texts/phoneUtils';
import { Font, FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { formatDistance } from '../info/distance';
import { InStoreServicesList } from './InStoreServicesList';
import { SelectedStoreButton } from './SelectedStoreButton';
import { StoreAddress } from './StoreAddress';
import { StoreWorkingHours } from './StoreWorkingHours';
import type { SelectStore } from './useStoreChoice';

interface Props {
  store: Store;
  /** In miles. */
  distance?: number;
  isSelectedStore: boolean;
  selectStore: SelectStore;
}

/** The selection tab, and under it the panel with a store's address, hours and services. */
export function StoreDetails({ store, distance, isSelectedStore, selectStore }: Props) {
  const distanceText = formatDistance(distance);
  const phone = store.phone && formatStorePhone(store.phone);
  return (
    <>
      <SelectedStoreButton
        store={store}
        isSelectedStore={isSelectedStore}
        selectStore={selectStore}
        upward
        style={styles.tab}
      />
      <ScrollView style={styles.panel} contentContainerStyle={styles.content}>
        <View style={styles.titleRow}>
          <ScaledText style={styles.name}>{store.name}</ScaledText>
          {!!distanceText && (
            <ScaledText accessibilityLabel={`Store Distance ${distanceText}`} style={styles.distance}>
              {distanceText}
            </ScaledText>
          )}
        </View>
        <StoreAddress
          store={store}
          addressStyle={styles.line}
          addressInfoStyle={styles.cityRow}
          addressInfoTextStyle={styles.city}
        />
        {!!phone && (
          <ScaledText accessibilityLabel={`Phone Number ${phone}`} style={styles.line}>
            {phone}
          </ScaledText>
        )}
        <StoreWorkingHours store={store} style={styles.hours} />
        <InStoreServicesList store={store} />
      </ScrollView>
    </>
  );
}

const styles = StyleSheet.create({
  tab: { height: scale(48) },
  panel: { flex: 1, backgroundColor: palette.pure },
  content: { padding: scale(16) },
  titleRow: { flexDirection: 'row', alignItems: 'center', gap: scale(8) },
  name: { ...typography.title, flex: 1 },
  distance: { ...typography.captionBold, fontFamily: Font.FuturaPTCond, textTransform: 'uppercase' },
  line: { ...typography.body, marginTop: scale(8), fontWeight: FontWeight.Medium, color: palette.darkVoid },
  cityRow: { marginTop: scale(5) },
  city: { ...typography.small, color: palette.mediumVoid },
  hours: {
    marginTop: scale(16),
    paddingVertical: scale(16),
    borderTopWidth: 1,
    borderTopColor: palette.lightGray,
  },
});
