import type { Store } from '@client/contract/vehicles/store';
import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useAnnouncement } from '@/ui/base/useAnnouncement';
import { CardLayout } from '@/ui/controls/CardLayout';
import type { MapRegion } from '@/ui/map/mapGeometry';
import { Map as StoreMap } from '../map/Map';
import { LocationSearchType } from '../search/StoresService';
import { StoreCardLayout } from './StoreCardLayout';
import type { StoreViewProps } from './storeViewProps';

interface Props extends StoreViewProps {
  locationSearchType?: LocationSearchType;
  setSelectedRegion: (region: MapRegion, radiusMiles: number | undefined) => void;
}

const MILES_PER_DEGREE_OF_LATITUDE = 69;
const delta = 10 / MILES_PER_DEGREE_OF_LATITUDE;

const missingStoresMessages = {
  [LocationSearchType.FOR_REGION]: 'No stores in this area',
  [LocationSearchType.FROM_LOCATON_COORDINATES]: 'No stores near your location',
  [LocationSearchType.ON_SEARCH_SUBMIT]: 'No stores in the searched area',
};

/** The found stores as pins, with a card for the one that was pressed. */
export function StoreLocatorMap({
  stores,
  selectedStoreId,
  showMissingStoresMessage,
  locationSearchType,
  setSelectedRegion,
  ...choosing
}: Props) {
  const [pressed, setPressed] = useState<Store>();
  // Each search returns new records, so a new list ends the selection.
  const pressedStore = pressed && stores.includes(pressed) ? pressed : undefined;
  const message =
    showMissingStoresMessage && locationSearchType !== undefined
      ? missingStoresMessages[locationSearchType]
      : undefined;
  const announcement = useAnnouncement(message);
  return (
    <View style={styles.view}>
      <StoreMap
        stores={stores}
        selectedStore={pressedStore}
        delta={delta}
        zoomEnabled
        zoomTapEnabled
        minZoomLevel={10}
        onTouchStart={() => {
          Keyboard.dismiss();
          setPressed(undefined);
        }}
        onMarkerPress={setPressed}
        setSelectedRegion={setSelectedRegion}
      />
      {!!message && (
        <CardLayout containerStyle={styles.messageCard}>
          <ScaledText {...announcement} style={styles.message}>
            {message}
          </ScaledText>
        </CardLayout>
      )}
      {pressedStore && (
        <StoreCardLayout
          {...choosing}
          key={pressedStore.id}
          store={pressedStore}
          isSelectedStore={pressedStore.id === selectedStoreId}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  view: { flex: 1 },
  messageCard: {
    position: 'absolute',
    right: scale(25),
    bottom: scale(70),
    left: scale(25),
    marginHorizontal: 0,
    padding: scale(16),
  },
  message: { ...typography.subtitle, textAlign: 'center' },
});
