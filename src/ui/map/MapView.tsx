import type { Coordinates } from '@client/contract/vehicles/vehicle';
import { type ReactNode, type Ref, useEffect, useRef } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import NativeMapView, { Marker, type MapMarker as NativeMarker } from 'react-native-maps';
import { phoneOS } from '@/platform/device/phone';
import { inaccessible } from '../controls/viewUtils';
import { type MapRegion, zoomOf } from './mapGeometry';

export interface MapViewHandle {
  /** Moves to another centre and leaves the zoom level as it is. */
  animateCamera(camera: { center: Coordinates }): void;
}

interface MapMarker {
  id: string;
  coordinate: Coordinates;
  accessibilityLabel: string;
  /** Anchored to the coordinate at the middle of its lower edge. */
  pin: ReactNode;
  pinHeight: number;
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
  onRegionChangeComplete: (region: MapRegion, zoom: number) => void;
};

/**
 * A street map with markers: Google's on Android and Apple's on iPhones, where Google's shows no markers with this version
 * of React Native.
 */
export function MapView({
  ref,
  markers,
  a11yHidden,
  minZoomLevel,
  onRegionChangeComplete,
  ...rest
}: MapViewProps) {
  const width = useRef(0);
  return (
    <NativeMapView
      {...rest}
      {...(a11yHidden && inaccessible())}
      ref={ref as Ref<NativeMapView>}
      // At Apple's level 0 the world is twice as wide.
      minZoomLevel={phoneOS === 'ios' ? minZoomLevel - 1 : minZoomLevel}
      // The default follows the phone's dark mode; the app and its black pins don't.
      userInterfaceStyle="light"
      showsMyLocationButton={false}
      moveOnMarkerPress={false}
      onLayout={({ nativeEvent }) => {
        width.current = nativeEvent.layout.width;
      }}
      // Apple's map doesn't tell its zoom level, and the region of a turned or tilted map would give a lower one.
      onRegionChangeComplete={(region) =>
        onRegionChangeComplete(region, Math.max(minZoomLevel, zoomOf(region, width.current)))
      }
    >
      {markers.map((marker) => (
        // Android only reads `zIndex` when it creates a marker.
        <PinMarker key={`${marker.id} ${marker.isSelected}`} {...marker} />
      ))}
    </NativeMapView>
  );
}

function PinMarker({ coordinate, accessibilityLabel, pin, pinHeight, isSelected, onPress }: MapMarker) {
  const marker = useRef<NativeMarker>(null);
  // The map shows a snapshot of the pin, which Android may take before the pin is laid out.
  useEffect(() => marker.current?.redraw(), []);
  return (
    <Marker
      ref={marker}
      coordinate={coordinate}
      accessibilityLabel={accessibilityLabel}
      // Apple's map would put the middle of the pin on the coordinate.
      centerOffset={{ x: 0, y: -pinHeight / 2 }}
      tracksViewChanges={isSelected}
      zIndex={isSelected ? 1 : 0}
      stopPropagation
      onPress={onPress}
    >
      {pin}
    </Marker>
  );
}
