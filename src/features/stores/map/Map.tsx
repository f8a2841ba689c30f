import type { Store } from '@client/contract/vehicles/store';
import { useIsFocused } from '@react-navigation/native';
import { useCallback, useEffect, useRef } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { useLocation } from '@/core/device/useLocation';
import { MapView, type MapViewHandle } from '@/ui/map/MapView';
import type { MapRegion } from '@/ui/map/mapGeometry';
import { getStoreRegion } from './getStoreRegion';
import { StorePin, storePinHeight } from './StorePin';

interface Props {
  /** The camera starts at the first store, and goes to the first one of each new list. */
  stores?: readonly Store[];
  /** Its pin is outlined, and the camera goes to it, also when the screen is uncovered. */
  selectedStore?: Store;
  /** The span of the first region, in degrees. */
  delta?: number;
  style?: StyleProp<ViewStyle>;
  zoomEnabled?: boolean;
  zoomTapEnabled?: boolean;
  minZoomLevel?: number;
  maxZoomLevel?: number;
  a11yHidden?: boolean;
  onTouchStart?: () => void;
  onMarkerPress?: (store: Store) => void;
  /** Called whenever the camera comes to rest. There is no radius below zoom level 10. */
  setSelectedRegion?: (region: MapRegion, radiusMiles: number | undefined) => void;
}

const MAX_ZOOM = 20;

/** The search radius for each whole zoom level. Closer levels share that of 16. */
const zoomLevelRadiusMiles: Record<number, number> = {
  10: 25,
  11: 13,
  12: 7,
  13: 3,
  14: 1.5,
  15: 0.7,
  16: 0.5,
};

const noStores: Store[] = [];
const limitZoom = (level: number) => Math.min(MAX_ZOOM, Math.max(0, level));

/** Stores as pins on a map. A covered screen has no map view: it costs a phone too much memory. */
// biome-ignore lint/suspicious/noShadowRestrictedNames: no importer needs the global `Map`
export function Map({
  stores = noStores,
  selectedStore,
  delta = 0.1,
  style,
  zoomEnabled = false,
  zoomTapEnabled = true,
  minZoomLevel = 0,
  maxZoomLevel = MAX_ZOOM,
  a11yHidden = false,
  onTouchStart,
  onMarkerPress,
  setSelectedRegion,
}: Props) {
  const isFocused = useIsFocused();
  const { permissionStatus } = useLocation();
  const map = useRef<MapViewHandle | null>(null);
  /** A phone's map view has no camera until it is ready. */
  const isReady = useRef<boolean>(false);
  /** Where the camera goes as soon as it can. */
  const awaited = useRef<Store>(undefined);

  const moveTo = useCallback(
    (store: Store) => {
      const { latitude, longitude } = getStoreRegion(delta, store);
      map.current?.animateCamera({ center: { latitude, longitude } });
    },
    [delta],
  );
  useEffect(() => {
    if (stores[0] && isReady.current) moveTo(stores[0]);
    else awaited.current = stores[0];
  }, [stores, moveTo]);
  // After the effect above: each map view begins at the stores of its first render, and has to report ready itself.
  useEffect(() => {
    if (!isFocused) isReady.current = false;
    awaited.current = undefined;
  }, [isFocused]);
  useEffect(() => {
    if (selectedStore) moveTo(selectedStore);
  }, [selectedStore, moveTo]);

  if (!isFocused) return null;
  return (
    <MapView
      ref={map}
      accessibilityLabel="Map"
      a11yHidden={a11yHidden}
      initialRegion={getStoreRegion(delta, selectedStore ?? stores[0])}
      showsUserLocation={permissionStatus === 'granted'}
      zoomEnabled={zoomEnabled}
      zoomTapEnabled={zoomTapEnabled}
      minZoomLevel={limitZoom(minZoomLevel)}
      maxZoomLevel={limitZoom(maxZoomLevel)}
      onMapReady={() => {
        isReady.current = true;
        if (awaited.current) moveTo(awaited.current);
      }}
      onTouchStart={onTouchStart}
      onRegionChangeComplete={(region, zoom) =>
        setSelectedRegion?.(region, zoomLevelRadiusMiles[Math.min(16, Math.floor(zoom))])
      }
      markers={stores.map((store) => {
        const isSelected = store.id === selectedStore?.id;
        const { latitude, longitude } = getStoreRegion(delta, store);
        return {
          id: store.id,
          coordinate: { latitude, longitude },
          accessibilityLabel: `Store ${store.id}, ${store.address}`,
          pin: <StorePin banner={store.banner} isSelected={isSelected} />,
          pinHeight: storePinHeight,
          isSelected,
          onPress: () => onMarkerPress?.(store),
        };
      })}
      style={[StyleSheet.absoluteFill, style]}
    />
  );
}
