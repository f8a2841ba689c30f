import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
// Only the browser's has requests.
import { type AlertRequest, alertRequests$ } from '@/platform/system/alert.web';
import { FontWeight } from '../base/fontFaces';
import { palette } from '../base/palette';
import { ScaledText } from '../base/ScaledText';
import { cardShadow, scale } from '../base/scale';
import { typography } from '../base/typography';
import { TextButton } from '../controls/TextButton';
import { AnimatedModal } from './AnimatedModal';

/** Draws the alerts that a phone draws by itself, one after the other and over all modals. */
export function AlertHost() {
  const [requests, setRequests] = useState<readonly AlertRequest[]>([]);
  const [isAnswered, setIsAnswered] = useState(false);
  useEffect(() => {
    const subscription = alertRequests$.subscribe((request) => setRequests((all) => [...all, request]));
    return () => subscription.unsubscribe();
  }, []);
  const [request] = requests;
  if (!request) return null;
  const { title, message, buttons } = request;
  return (
    <AnimatedModal
      isVisible={!isAnswered}
      accessibilityLabel={title || message}
      backdropOpacity={0.5}
      animationIn="zoomIn"
      animationOut="zoomOut"
      onHidden={() => {
        setIsAnswered(false);
        setRequests(([, ...others]) => others);
      }}
      style={styles.modal}
    >
      <View accessibilityRole="alert" style={styles.card}>
        {!!title && (
          <ScaledText accessibilityRole="header" style={styles.title}>
            {title}
          </ScaledText>
        )}
        {!!message && <ScaledText style={styles.message}>{message}</ScaledText>}
        <View style={styles.buttons}>
          {buttons.map(({ text, onPress, style = 'default' }) => (
            <TextButton
              key={text}
              onPress={() => {
                setIsAnswered(true);
                onPress?.();
              }}
              style={styles.button}
              textStyle={[styles.label, style === 'destructive' && styles.destructive]}
            >
              {text}
            </TextButton>
          ))}
        </View>
      </View>
    </AnimatedModal>
  );
}

const styles = StyleSheet.create({
  modal: { alignItems: 'center' },
  card: {
    width: '100%',
    maxWidth: scale(300),
    padding: scale(24),
    paddingBottom: scale(12),
    borderRadius: scale(8),
    backgroundColor: palette.pure,
    ...cardShadow,
  },
  title: { ...typography.title, fontWeight: FontWeight.Demi, color: palette.orvaneBlack },
  message: { ...typography.body, marginTop: scale(8), color: palette.mediumVoid },
  buttons: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'flex-end',
    gap: scale(8),
    marginTop: scale(16),
    marginRight: -scale(12),
  },
  button: { paddingHorizontal: scale(12), paddingVertical: scale(8) },
  label: { ...typography.bodyDemi, color: palette.lightBlue },
  destructive: { color: palette.orvaneRed },
});
