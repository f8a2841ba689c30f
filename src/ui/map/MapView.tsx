import type { Coordinates } from '@client/contract/vehicles/vehicle';
import { type ReactNode, type Ref, useEffect, useRef } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import NativeMapView, { Marker, type MapMarker as NativeMarker, PROVIDER_GOOGLE } from 'react-native-maps';
import { inaccessible } from '../controls/viewUtils';
import type { MapCamera, MapRegion } from './mapGeometry';

export interface MapViewHandle {
  getCamera(): Promise<MapCamera>;
  animateCamera(camera: MapCamera): void;
}

interface MapMarker {
  id: string;
  coordinate: Coordinates;
  accessibilityLabel: string;
  /** Anchored to the coordinate at the middle of its lower edge. */
  pin: ReactNode;
  /** Renders the pin above the others. Phones render a pin once; only the selected one is updated. */
  isSelected: boolean;
  onPress: () => void;
}

export type MapViewProps = {
  ref?: Ref<MapViewHandle>;
  accessibilityLabel: string;
  a11yHidden: boolean;
  initialRegion: MapRegion;
  markers: readonly MapMarker[];
  showsUserLocation: boolean;
  zoomEnabled: boolean;
  zoomTapEnabled: boolean;
  minZoomLevel: number;
  maxZoomLevel: number;
  style?: StyleProp<ViewStyle>;
  onMapReady: () => void;
  /** Also called for a touch on a marker, before its press. */
  onTouchStart?: () => void;
  /** Called for the first region, and whenever the camera comes to rest. */
  onRegionChangeComplete: (region: MapRegion) => void;
};

/** A street map with markers. */
export const MapView = ({ ref, markers, a11yHidden, ...rest }: MapViewProps) => (
  <NativeMapView
    {...rest}
    {...(a11yHidden && inaccessible())}
    ref={ref as Ref<NativeMapView>}
    provider={PROVIDER_GOOGLE}
    // The default follows the phone's dark mode; the app and its black pins don't.
    userInterfaceStyle="light"
    showsMyLocationButton={false}
    moveOnMarkerPress={false}
  >
    {markers.map((marker) => (
      // Android only reads `zIndex` when it creates a marker.
      <PinMarker key={`${marker.id} ${marker.isSelected}`} {...marker} />
    ))}
  </NativeMapView>
);

function PinMarker({ coordinate, accessibilityLabel, pin, isSelected, onPress }: MapMarker) {
  const marker = useRef<NativeMarker>(null);
  // The map shows a snapshot of the pin, which Android may take before the pin is laid out.
  useEffect(() => marker.current?.redraw(), []);
  return (
    <Marker
      ref={marker}
      coordinate={coordinate}
      accessibilityLabel={accessibilityLabel}
      tracksViewChanges={isSelected}
      zIndex={isSelected ? 1 : 0}
      stopPropagation
      onPress={onPress}
    >
      {pin}
    </Marker>
  );
}
