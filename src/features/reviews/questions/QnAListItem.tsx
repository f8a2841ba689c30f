import type { Answer, Question } from '@client/contract/catalog/question';
import { memo, type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Routes } from '@/core/navigation/Routes';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { TextButton } from '@/ui/controls/TextButton';
import { QuestionIcon } from '@/ui/icons/reviewIcons';
import { useNavigateAway } from '@/ui/modals/navigateAway';
import { SpacedDivider } from '../common/SpacedDivider';
import { Voting } from '../read/Voting';

interface Props {
  productId: string;
  question: Question;
  /** Shown between the question and its answers. */
  children?: ReactNode;
  withAddAnswerLink?: boolean;
  withQIcon?: boolean;
  isLast?: boolean;
}

/** A question with its first answer, or all of them on request. */
export const QnAListItem = memo(function QnAListItem({
  productId,
  question,
  children,
  withAddAnswerLink = false,
  withQIcon = false,
  isLast = false,
}: Props) {
  const navigateAway = useNavigateAway();
  const [isExpanded, setIsExpanded] = useState(false);
  const answers = isExpanded ? question.answers : question.answers.slice(0, 1);

  // The row is not one element for screen readers: that would hide its buttons and the answer form.
  return (
    <View>
      <View style={styles.question}>
        {withQIcon && <QuestionIcon width={scale(24)} height={scale(24)} />}
        <ScaledText style={styles.questionText}>{question.text}</ScaledText>
      </View>
      {withAddAnswerLink && (
        <TextButton
          onPress={() => navigateAway(Routes.AddAnswer({ productId, question }))}
          hitSlop={scale(8)}
          style={styles.addAnswer}
          textStyle={styles.link}
        >
          Add your answer
        </TextButton>
      )}
      {children}
      {answers.map(renderAnswer)}
      {answers.length < question.answers.length && (
        <TextButton onPress={() => setIsExpanded(true)} style={styles.showAll} textStyle={styles.link}>
          Show All Answers
        </TextButton>
      )}
      {!isLast && <SpacedDivider />}
    </View>
  );
});

const renderAnswer = ({ id, text, answerType, author, likes, dislikes }: Answer) => (
  <View key={id} accessible style={styles.answer}>
    <ScaledText style={typography.small}>{text}</ScaledText>
    <ScaledText style={styles.author}>{`${answerType} - ${author}`}</ScaledText>
    <Voting likes={likes} dislikes={dislikes} disableLikeButton disableDislikeButton />
  </View>
);

const styles = StyleSheet.create({
  question: { flexDirection: 'row', gap: scale(8) },
  questionText: { ...typography.bodyDemi, flex: 1 },
  addAnswer: { alignSelf: 'flex-start', marginTop: scale(8) },
  link: { ...typography.smallDemi, color: palette.lightBlue },
  answer: {
    gap: scale(8),
    marginTop: scale(12),
    paddingLeft: scale(12),
    borderLeftWidth: scale(2),
    borderLeftColor: palette.gray,
  },
  author: { ...typography.caption, fontStyle: 'italic', color: palette.mediumVoid },
  showAll: { alignSelf: 'center', marginTop: scale(4), padding: scale(8) },
});
