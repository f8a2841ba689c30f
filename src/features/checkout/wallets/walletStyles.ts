import { StyleSheet } from 'react-native';

export const walletStyles = StyleSheet.create({
  disabled: { opacity: 0.5 },
  untouchable: { pointerEvents: 'none' },
});
