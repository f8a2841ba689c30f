import { StyleSheet } from 'react-native';
import { palette } from '../base/palette';
import { headerStyle, scale } from '../base/scale';

/** For elements that slide under a header or make room for one. */
export const baseHeaderHeight = scale(64);
export const statusBarBackground = palette.pure;

export const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: baseHeaderHeight,
    padding: scale(8),
    backgroundColor: palette.pure,
  },
  borders: headerStyle,
  untouchable: { pointerEvents: 'none' },
});
