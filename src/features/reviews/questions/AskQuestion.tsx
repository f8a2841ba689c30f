import type { AddQuestionRequest, QuestionType } from '@client/contract/catalog/question';
import { productQuestionCategories, serviceQuestionCategories } from '@client/contract/catalog/questionEnums';
import { APIClient } from '@/core/api/APIClient';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { RequiredStepsInfo } from '@/ui/forms/RequiredStepsInfo';
import { TextField } from '@/ui/forms/TextField';
import { useForm } from '@/ui/forms/useForm';
import { textArea } from '../common/textArea';
import { AuthorFields, authorFieldOrder, emptyAuthor, toAuthorRequest } from './AuthorFields';
import { QnAFormScreen } from './QnAFormScreen';
import { RadioGroupField } from './RadioGroupField';
import { validators } from './validators';

type Category = AddQuestionRequest['category'];

const questionSubmittedTitle = 'Question Submitted';
const questionSubmittedMessage =
  'Your question has been submitted. Thank you for your patience while we find the answer. This may take up to two business days.';

const texts = {
  title: 'Ask a Question',
  submit: 'Submit Question',
  submittedTitle: questionSubmittedTitle,
  submittedMessage: questionSubmittedMessage,
  failure: 'There was an error adding your question. Please try again.',
  failureLog: 'Error adding a question',
};

const questionTypeOptions = [
  { label: 'The Service', value: 'service' },
  { label: 'The Product', value: 'product' },
] as const;

const generateCategoryOptions = (categories: readonly NonNullable<Category>[]) =>
  categories.map((category) => ({ label: category, value: category }));

const productCategoryOptions = generateCategoryOptions(productQuestionCategories);
const serviceCategoryOptions = generateCategoryOptions(serviceQuestionCategories);

const initialValues = {
  type: 'service' as QuestionType,
  category: undefined as Category,
  question: '',
  ...emptyAuthor,
};
const order = ['question', ...authorFieldOrder] as const;
const questionLook = textArea(70);

export function AskQuestion() {
  const { productId } = useRouteParams('AskQuestion');
  const form = useForm(initialValues, { order });
  const type = form.useField('type', validators.type);
  const category = form.useField('category');
  const question = form.useField('question', validators.question);
  const categoryOptions = type.value === 'service' ? serviceCategoryOptions : productCategoryOptions;

  const send = (values: typeof initialValues) =>
    APIClient.product.questions.addQuestion(productId, {
      type: values.type,
      category: values.category,
      question: values.question.trim(),
      ...toAuthorRequest(values),
    });

  return (
    <QnAFormScreen texts={texts} form={form} send={send}>
      {(profanityBanner) => (
        <>
          {profanityBanner}
          <RadioGroupField
            field={type}
            label="Type of Question:"
            isRequired
            options={questionTypeOptions}
            shape="block"
            onChangeValue={() => category.setValue(undefined)}
          />
          <RadioGroupField
            field={category}
            label="Select One:"
            accessibilityLabel="Category, Select One"
            options={categoryOptions}
            shape="tag"
          />
          <TextField field={question} label="Question:" isRequired {...questionLook} />
          <AuthorFields useField={form.useField} />
          <RequiredStepsInfo />
        </>
      )}
    </QnAFormScreen>
  );
}
