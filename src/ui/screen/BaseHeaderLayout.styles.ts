import { StyleSheet } from 'react-native';
import { palette } from '../base/palette';
import { headerStyle, scale } from '../base/scale';

/** For what slides under a header or has to make room for one. */
const baseHeaderHeight = scale(64);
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
