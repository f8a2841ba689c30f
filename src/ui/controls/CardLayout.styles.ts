import { StyleSheet } from 'react-native';
import { phoneOS } from '@/platform/device/phone';
import { palette } from '../base/palette';
import { cardShadow, scale, zIndex } from '../base/scale';
import { typography } from '../base/typography';

export const borderRadius = scale(8);

/** The styles that cards share, for the frame and its content. */
export const CardLayoutStyles = StyleSheet.create({
  container: {
    marginTop: scale(16),
    marginHorizontal: scale(16),
    borderRadius,
    backgroundColor: palette.pure,
    ...cardShadow,
  },
  ribbon: {
    position: 'absolute',
    top: scale(12),
    left: -scale(4),
    zIndex: zIndex.ribbon,
    ...(phoneOS === 'android' && { elevation: 10 }),
  },
  icon: { position: 'absolute', top: scale(10), left: scale(12) },
  header: { flexDirection: 'row', width: '100%', justifyContent: 'space-between' },
  headerTitle: { ...typography.captionBold, lineHeight: scale(20), textTransform: 'uppercase' },
  content: { padding: scale(12) },
  actionsBar: { flexDirection: 'row', height: scale(48), marginTop: scale(15) },
  button: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    height: scale(48),
    borderRadius: scale(8),
  },
  primaryButton: { backgroundColor: palette.orvaneYellow },
  secondaryButton: { backgroundColor: palette.lightGray },
  buttonText: typography.bodyDemi,
});
