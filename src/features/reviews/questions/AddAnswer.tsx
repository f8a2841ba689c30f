import { StyleSheet, View } from 'react-native';
import { APIClient } from '@/core/api/APIClient';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { RequiredStepsInfo } from '@/ui/forms/RequiredStepsInfo';
import { TextField } from '@/ui/forms/TextField';
import { useForm } from '@/ui/forms/useForm';
import { SpacedDivider } from '../common/SpacedDivider';
import { textArea } from '../common/textArea';
import { AuthorFields, authorFieldOrder, emptyAuthor, toAuthorRequest } from './AuthorFields';
import { QnAFormScreen } from './QnAFormScreen';
import { QnAListItem } from './QnAListItem';
import { validators } from './validators';

const answerSubmittedTitle = 'Answer Submitted';
const answerSubmittedMessage = 'Thank you for helping your fellow motorists!';

const texts = {
  title: 'Answer a Question',
  submit: 'Submit Answer',
  submittedTitle: answerSubmittedTitle,
  submittedMessage: answerSubmittedMessage,
  failure: 'There was an error adding your answer. Please try again.',
  failureLog: 'Error adding a answer',
};

const initialValues = { answer: '', ...emptyAuthor };
const order = ['answer', ...authorFieldOrder] as const;
const answerLook = textArea(70);

/** The answer form, between a question and the answers that it has. */
export function AddAnswer() {
  const { productId, question } = useRouteParams('AddAnswer');
  const form = useForm(initialValues, { order });
  const answer = form.useField('answer', validators.answer);

  const send = (values: typeof initialValues) =>
    APIClient.product.questions.postAnswer(productId, question.id, {
      answer: values.answer.trim(),
      ...toAuthorRequest(values),
    });

  return (
    <QnAFormScreen texts={texts} form={form} send={send}>
      {(profanityBanner) => (
        <QnAListItem productId={productId} question={question} withQIcon isLast>
          <View style={styles.form}>
            {profanityBanner}
            <TextField field={answer} label="Answer:" isRequired {...answerLook} />
            <AuthorFields useField={form.useField} />
            <ScaledText style={styles.remark}>
              Your answer will take a few moments to appear once submitted.
            </ScaledText>
            <RequiredStepsInfo />
            <SpacedDivider />
          </View>
        </QnAListItem>
      )}
    </QnAFormScreen>
  );
}

const styles = StyleSheet.create({
  form: { marginTop: scale(16) },
  remark: { ...typography.caption, marginBottom: scale(8) },
});
