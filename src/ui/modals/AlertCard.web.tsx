import { ScrollView, StyleSheet, View } from 'react-native';
import type { AlertRequest } from '@/platform/system/alert.web';
import { FontWeight } from '../base/fontFaces';
import { palette } from '../base/palette';
import { ScaledText } from '../base/ScaledText';
import { cardShadow, scale } from '../base/scale';
import { typography } from '../base/typography';
import { TextButton } from '../controls/TextButton';

/** The content of an alert. It is separate from `AlertHost`, so that the start doesn't evaluate it. */
export function AlertCard({ request, onAnswer }: { request: AlertRequest; onAnswer: () => void }) {
  const { title, message, buttons } = request;
  return (
    <View accessibilityRole="alert" style={styles.card}>
      {!!title && (
        <ScaledText accessibilityRole="header" style={styles.title}>
          {title}
        </ScaledText>
      )}
      {!!message && (
        <ScrollView style={styles.scroll}>
          <ScaledText style={styles.message}>{message}</ScaledText>
        </ScrollView>
      )}
      <View style={styles.buttons}>
        {buttons.map(({ text, onPress, style = 'default' }) => (
          <TextButton
            key={text}
            onPress={() => {
              onAnswer();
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
  );
}

const styles = StyleSheet.create({
  card: {
    width: '100%',
    maxWidth: scale(300),
    maxHeight: '100%',
    padding: scale(24),
    paddingBottom: scale(12),
    borderRadius: scale(8),
    backgroundColor: palette.pure,
    ...cardShadow,
  },
  title: { ...typography.title, fontWeight: FontWeight.Demi, color: palette.orvaneBlack },
  scroll: { flexGrow: 0, marginTop: scale(8) },
  message: { ...typography.body, color: palette.mediumVoid },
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
