import { StyleSheet, type ViewStyle } from 'react-native';
import { palette } from '../base/palette';

export const commonStyles = {
  /** Centres a box of this size on its parent. */
  centerStatic: (width: number, height = width): ViewStyle => ({
    position: 'absolute',
    top: '50%',
    left: '50%',
    marginTop: -height / 2,
    marginLeft: -width / 2,
  }),
  ...StyleSheet.create({ pureBackground: { backgroundColor: palette.pure } }),
};
