import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { palette } from '../base/palette';
import { scale } from '../base/scale';
import type { CameraViewProps } from './CameraView';
import { FlashCameraView } from './FlashCameraView';

interface Props extends Omit<CameraViewProps, 'children'> {
  /** Above the window. */
  upperComponent?: ReactNode;
  /** Below the window. */
  bottomComponent?: ReactNode;
  /** The height of the window, as a style. */
  cameraHeight?: StyleProp<ViewStyle>;
}

/**
 * The camera behind a dark mask with a clear window, in which the user lines up a code. `useCamera` provides
 * `ref` and `onStatusChange`.
 */
export function MaskedCameraView({ upperComponent, bottomComponent, cameraHeight, ...camera }: Props) {
  const emptyWindow = <View style={[styles.window, styles.unused]} />;
  return (
    <FlashCameraView notAuthorizedView={emptyWindow} pendingAuthorizationView={emptyWindow} {...camera}>
      <View style={styles.mask}>
        <View style={[styles.dark, styles.row, styles.upper]}>{upperComponent}</View>
        <View style={[styles.middle, cameraHeight]}>
          <View style={styles.dark} />
          <View style={[styles.window, cameraHeight]} />
          <View style={styles.dark} />
        </View>
        <View style={[styles.dark, styles.row]}>{bottomComponent}</View>
      </View>
    </FlashCameraView>
  );
}

const height = scale(196);

const styles = StyleSheet.create({
  mask: { ...StyleSheet.absoluteFill, alignItems: 'center', pointerEvents: 'box-none' },
  dark: { flex: 1, backgroundColor: palette.orvaneVoid, opacity: 0.9 },
  // Their content sits next to the window.
  row: { width: '100%', alignItems: 'center' },
  upper: { justifyContent: 'flex-end' },
  middle: { flexDirection: 'row', height, pointerEvents: 'none' },
  window: { width: scale(344), height, borderWidth: scale(2), borderColor: palette.pure },
  unused: { position: 'absolute', top: scale(225), alignSelf: 'center' },
});
