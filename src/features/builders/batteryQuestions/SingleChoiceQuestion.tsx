import type { PrimaryAnswer, PrimaryQuestion } from '@client/contract/catalog/recommendation';
import { StyleSheet, View } from 'react-native';
import { FontWeight } from '@/ui/base/fontFaces';
import { ownSize } from '@/ui/base/ownSize';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { getRadioIcon } from '@/ui/controls/getRadioIcon';
import { RadioButton } from '@/ui/controls/RadioButton';
import { QuestionLine } from './QuestionLine';

interface Props {
  question: PrimaryQuestion;
  selectedAnswerValue?: string;
  onAnswerChanged: (answer: PrimaryAnswer) => void;
  onInfoIconClick: (questionText: string, infoText: string) => void;
  isLast?: boolean;
}

/** A required question that takes exactly one answer. */
export function SingleChoiceQuestion({
  question: { title, info, answers },
  selectedAnswerValue,
  onAnswerChanged,
  onInfoIconClick,
  isLast = false,
}: Props) {
  const questionText = title.map(({ label }) => label).join('');
  return (
    <View accessibilityRole="radiogroup" accessibilityLabel={questionText} style={!isLast && styles.spaced}>
      <QuestionLine question={questionText} onInfoPress={() => onInfoIconClick(questionText, info)}>
        {title.map(({ label, style }, position) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the parts never move, and their texts may repeat
          <ScaledText key={position} style={style === 'bold' ? styles.stressed : styles.plain}>
            {label}
          </ScaledText>
        ))}
        {/* The word joiner keeps the star from wrapping onto a line of its own. */}
        <ScaledText style={styles.star}>{'\u2060*'}</ScaledText>
      </QuestionLine>
      {answers.map((answer) => (
        <RadioButton
          key={answer.value}
          checked={answer.value === selectedAnswerValue}
          getIcon={getRadioIcon}
          onPress={() => onAnswerChanged(answer)}
          buttonStyle={styles.row}
        >
          <ScaledText style={styles.answer}>{answer.label}</ScaledText>
        </RadioButton>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  spaced: { marginBottom: scale(16) },
  plain: { fontWeight: FontWeight.Book },
  stressed: { fontWeight: FontWeight.Demi },
  star: { color: palette.darkRed },
  // The space between the rows is padding, so that it takes taps.
  row: { ...ownSize, marginRight: scale(16), paddingVertical: scale(8), paddingHorizontal: 0 },
  answer: { ...typography.small, flexShrink: 1, fontWeight: FontWeight.Book },
});
