import type { Coordinates } from '@client/contract/vehicles/vehicle';
import { type CSSProperties, useEffect, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLocation } from '@/core/device/useLocation';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { palette } from '../base/palette';
import { ScaledText } from '../base/ScaledText';
import { scale, shadow } from '../base/scale';
import { typography } from '../base/typography';
import { TextButton } from '../controls/TextButton';
import { Touchable } from '../controls/Touchable';
import { inert } from '../controls/viewUtils';
import type { MapViewProps } from './MapView';
import { fitRegion, offsetOf, pan, project, regionOf, type Size, zoomAround } from './mapGeometry';
import { paintScenery } from './paintScenery.web';
import { type MapMove, useMapGestures } from './useMapGestures.web';
import { useViewpoint } from './useViewpoint.web';

/** The camera has come to rest when it has not moved for this many milliseconds. */
const REST = 100;
const middle = { x: 0, y: 0 };
const zoomButtonText = { maxFontSizeScaleFactor: 1 };

/** The preview's map: markers and distances are true, the streets are made up. It needs no outside service. */
export function MapView({ style, a11yHidden, ...rest }: MapViewProps) {
  const [size, setSize] = useState<Size>();
  return (
    <View
      {...inert(!!a11yHidden)}
      onLayout={({ nativeEvent: { layout } }) => {
        if (layout.width > 0 && layout.height > 0) setSize(layout);
      }}
      style={[styles.map, style]}
    >
      {size && <MeasuredMap {...rest} size={size} />}
    </View>
  );
}

function MeasuredMap({
  ref,
  size,
  accessibilityLabel,
  initialRegion,
  markers,
  showsUserLocation,
  zoomEnabled,
  zoomTapEnabled,
  minZoomLevel,
  maxZoomLevel,
  onMapReady,
  onTouchStart,
  onRegionChangeComplete,
}: Omit<MapViewProps, 'a11yHidden'> & { size: Size }) {
  const limitZoom = (zoom: number) => Math.min(maxZoomLevel, Math.max(minZoomLevel, zoom));
  const fitted = fitRegion(initialRegion, size);
  const [view, camera] = useViewpoint({ ...fitted, zoom: limitZoom(fitted.zoom) });
  useImperativeHandle(ref, () => ({
    animateCamera: ({ center }) => camera.flyTo({ ...project(center), zoom: view.zoom }),
  }));

  const reportReady = useStableCallback(onMapReady);
  useEffect(() => reportReady(), []);
  const [restingView, setRestingView] = useState<typeof view>();
  const reportRegion = useStableCallback(onRegionChangeComplete);
  useEffect(() => {
    const timer = setTimeout(() => {
      setRestingView(view);
      reportRegion(regionOf(view, size), view.zoom);
    }, REST);
    return () => clearTimeout(timer);
  }, [view, size]);

  const canvas = useRef<HTMLCanvasElement>(null);
  useLayoutEffect(() => {
    const context = canvas.current?.getContext('2d');
    context?.setTransform(devicePixelRatio, 0, 0, devicePixelRatio, 0, 0);
    if (context) paintScenery(context, view, size);
  }, [view, size]);

  const after = ({ by = middle, levels = 0, around = middle }: MapMove) => {
    const moved = pan(camera.getTarget(), by);
    return zoomEnabled ? zoomAround(moved, limitZoom(moved.zoom + levels), around) : moved;
  };
  const step = (move: MapMove) => camera.flyTo(after(move));
  const gestures = useMapGestures({
    onStart: () => onTouchStart?.(),
    onMove: (move) => camera.jumpTo(after(move)),
    onStep: step,
    zoomTapEnabled,
  });

  /** Undefined for a place out of view, which the Tab key must not reach. */
  const positionOf = (place: Coordinates) => {
    const { x, y } = offsetOf(place, view);
    const isInView = Math.abs(x) < size.width / 2 + scale(20) && Math.abs(y) < size.height / 2 + scale(48);
    return isInView ? { left: size.width / 2 + x, top: size.height / 2 + y } : undefined;
  };
  const { location } = useLocation();
  const userPosition = showsUserLocation && location && positionOf(location.coords);

  return (
    <div
      {...gestures}
      role="application"
      aria-label={accessibilityLabel}
      aria-busy={view !== restingView}
      aria-description="The arrow keys move the map; plus and minus zoom."
      // biome-ignore lint/a11y/noNoninteractiveTabindex: the map is operated with keys
      tabIndex={0}
      style={surface}
    >
      <canvas
        ref={canvas}
        width={Math.round(size.width * devicePixelRatio)}
        height={Math.round(size.height * devicePixelRatio)}
        style={fill}
      />
      {userPosition && (
        <View role="img" accessibilityLabel="Your location" style={[styles.dot, userPosition]} />
      )}
      {markers.map(({ id, coordinate, accessibilityLabel: label, pin, isSelected, onPress }) => {
        const position = positionOf(coordinate);
        return (
          position && (
            <Touchable
              key={id}
              accessibilityLabel={label}
              aria-selected={isSelected}
              onPress={onPress}
              style={[styles.marker, isSelected && styles.onTop, position]}
            >
              {pin}
            </Touchable>
          )
        );
      })}
      {zoomEnabled && (
        <View style={styles.zoomButtons}>
          {[1, -1].map((levels) => (
            <TextButton
              key={levels}
              accessibilityLabel={levels > 0 ? 'Zoom in' : 'Zoom out'}
              onPress={() => step({ levels })}
              style={styles.zoomButton}
              textStyle={typography.title}
              textProps={zoomButtonText}
            >
              {levels > 0 ? '+' : '−'}
            </TextButton>
          ))}
        </View>
      )}
      <ScaledText maxFontSizeScaleFactor={1} style={styles.note}>
        The preview's streets are made up
      </ScaledText>
    </div>
  );
}

const fill: CSSProperties = { position: 'absolute', inset: 0, width: '100%', height: '100%' };
const surface: CSSProperties = {
  ...fill,
  overflow: 'clip',
  outlineOffset: -2,
  cursor: 'grab',
  touchAction: 'none',
  userSelect: 'none',
};

const styles = StyleSheet.create({
  map: { backgroundColor: palette.mapLand },
  dot: {
    position: 'absolute',
    width: scale(18),
    height: scale(18),
    margin: -scale(9),
    borderWidth: scale(3),
    borderColor: palette.pure,
    borderRadius: scale(9),
    backgroundColor: palette.blue,
    boxShadow: `0 0 0 ${scale(10)}px ${palette.blue}30`,
  },
  marker: { position: 'absolute', transform: [{ translateX: '-50%' }, { translateY: '-100%' }] },
  onTop: { zIndex: 1 },
  zoomButtons: {
    position: 'absolute',
    right: scale(16),
    bottom: scale(16),
    zIndex: 2,
    flexDirection: 'row',
    borderRadius: scale(8),
    backgroundColor: palette.pure,
    ...shadow,
  },
  zoomButton: { alignItems: 'center', justifyContent: 'center', width: scale(40), height: scale(40) },
  note: {
    ...typography.caption,
    position: 'absolute',
    bottom: scale(8),
    left: scale(8),
    paddingHorizontal: scale(4),
    borderRadius: scale(4),
    backgroundColor: palette.pure,
    color: palette.mediumVoid,
  },
});
