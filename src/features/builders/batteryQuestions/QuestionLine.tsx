import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { FontWeight } from '@/ui/base/fontFaces';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useFontSizeScaleFactor } from '@/ui/base/useFontSizeScaleFactor';
import { InfoButton } from '@/ui/controls/InfoButton';

/** In design points. */
const infoIconSize = 12;

interface InfoProps {
  /** Tells screen readers which question the button explains. */
  question: string;
  onPress: () => void;
}

export const QuestionInfoButton = ({ question, onPress }: InfoProps) => (
  <InfoButton accessibilityLabel="Info" accessibilityHint={question} size={infoIconSize} onPress={onPress} />
);

interface Props {
  children: ReactNode;
  question: string;
  onInfoPress: () => void;
}

/** A question's text and its info button. The button is a sibling: VoiceOver can't reach a view inside a text. */
export function QuestionLine({ children, question, onInfoPress }: Props) {
  const firstLineHeight = typography.body.lineHeight * useFontSizeScaleFactor();
  return (
    <View style={styles.row}>
      <ScaledText style={styles.text}>{children}</ScaledText>
      <View style={[styles.icon, { height: firstLineHeight }]}>
        <QuestionInfoButton question={question} onPress={onInfoPress} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  text: { ...typography.body, flexShrink: 1, fontWeight: FontWeight.Book },
  icon: { justifyContent: 'center', marginLeft: scale(5) },
});
