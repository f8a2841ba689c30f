import type { SecondaryAnswer, SecondaryQuestion } from '@client/contract/catalog/recommendation';
import { StyleSheet, View } from 'react-native';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Checkbox } from '@/ui/controls/Checkbox';
import { TextButton } from '@/ui/controls/TextButton';
import { inaccessible } from '@/ui/controls/viewUtils';
import { QuestionLine } from './QuestionLine';

interface Props {
  question: SecondaryQuestion;
  /** By checkbox key. A missing key is not ticked. */
  selectedAnswerValues?: Record<string, boolean>;
  onAnswerChanged: (checkbox: SecondaryAnswer, value: boolean) => void;
  onInfoIconClick: (questionText: string, infoText: string) => void;
}

/** An optional question whose answers are ticked independently. */
export function MultipleChoiceQuestion({
  question: { title, subtitle, info, checkboxes },
  selectedAnswerValues = {},
  onAnswerChanged,
  onInfoIconClick,
}: Props) {
  const heading = `${title} (${subtitle})`;
  return (
    <View style={styles.question}>
      <QuestionLine question={title} onInfoPress={() => onInfoIconClick(title, info)}>
        {heading}
      </QuestionLine>
      {checkboxes.map((checkbox) => {
        const isTicked = selectedAnswerValues[checkbox.key] ?? false;
        const toggle = () => onAnswerChanged(checkbox, !isTicked);
        return (
          <View key={checkbox.key} style={styles.row}>
            <Checkbox
              selected={isTicked}
              onPress={toggle}
              accessibilityLabel={`${checkbox.title} ${checkbox.subtitle}`}
            />
            <TextButton {...inaccessible()} onPress={toggle} style={styles.texts}>
              <View>
                <ScaledText style={typography.smallDemi}>{checkbox.title}</ScaledText>
                <ScaledText style={styles.subtitle}>{checkbox.subtitle}</ScaledText>
              </View>
            </TextButton>
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  question: { gap: scale(16), marginTop: scale(16) },
  row: { flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1, paddingLeft: scale(16) },
  subtitle: { ...typography.small, fontWeight: FontWeight.Book, color: palette.mediumVoid },
});
