import { StyleSheet } from 'react-native';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';

export const styles = StyleSheet.create({
  root: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: scale(16),
    backgroundColor: palette.pure,
  },
  errorMessage: { textAlign: 'center', color: palette.orvaneVoid },
});
