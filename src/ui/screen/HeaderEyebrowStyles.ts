import { StyleSheet } from 'react-native';
import { phoneOS } from '@/platform/device/phone';
import { scale } from '../base/scale';

/** How far the strip reaches up under the header. */
export const eyebrowOverlap = scale(12);

export const HeaderEyebrowStyles = StyleSheet.create({
  container: { zIndex: -1, marginTop: -eyebrowOverlap, ...(phoneOS === 'android' && { elevation: -2 }) },
  untouchable: { pointerEvents: 'none' },
});
