import type { ReviewField, ReviewTemplate } from '@client/contract/catalog/review';
import { useCallback, useRef, useState } from 'react';
import { FormProvider, type Resolver, useForm } from 'react-hook-form';
import { Keyboard, type ScrollView } from 'react-native';
import { APIClient } from '@/core/api/APIClient';
import { toItsEnd } from '@/core/streams/toItsEnd';
import { useTask } from '@/core/streams/useTask';
import { FormContent } from './FormContent';
import { ReviewAddedModal } from './ReviewAddedModal';
import { addMediaSlot, getSupportedFields } from './reviewFields';
import {
  getInitialValues,
  mediaFieldInitialValue,
  type ReviewValues,
  transformFormValues,
  validate,
} from './reviewValues';
import { type SubmitError, transformError } from './transformError';
import { WriteReviewLayout } from './WriteReviewLayout';

type Fields = readonly ReviewField[];

interface Props {
  template: ReviewTemplate;
  productId: string;
  productName: string;
}

const resolver: Resolver<ReviewValues, Fields> = (values, fields = []) => {
  const errors = Object.entries(validate(values, fields)).map(([key, message]) => [
    key,
    { type: 'validate', message },
  ]);
  return errors.length > 0 ? { values: {}, errors: Object.fromEntries(errors) } : { values, errors: {} };
};

/** The form that a template describes. It keeps its values, whatever fails. */
export function ReviewForm({ template, productId, productName }: Props) {
  const [fields, setFields] = useState<Fields>(() => getSupportedFields(template));
  const form = useForm({ mode: 'all', defaultValues: getInitialValues(fields), resolver, context: fields });
  const [run, isSubmitting] = useTask();
  // In an object, so that a second failure with the same message is scrolled to as well.
  const [failure, setFailure] = useState<{ submitError: SubmitError }>();
  const [isAdded, setIsAdded] = useState(false);
  const scrollRef = useRef<ScrollView>(null);
  const scrollTo = useCallback((y: number) => scrollRef.current?.scrollTo({ y }), []);

  const removeMediaField = (key: string) => {
    form.setValue(key, { ...mediaFieldInitialValue });
    setFields((current) => current.filter((field) => field.key !== key));
  };

  const canShowMessage = (key: string) => {
    const field = fields.find((candidate) => candidate.key === key);
    if (field?.fieldType !== 'simple') return field?.fieldType === 'collection';
    // A text field shows nothing before the user has been in it.
    return field.inputType !== 'Stars' && (!!form.getValues(key) || form.getFieldState(key).isTouched);
  };

  const submit = form.handleSubmit((values) => {
    // A text field shows the server's message only once it is left.
    Keyboard.dismiss();
    const review = { context: template.context, fields: transformFormValues(values, fields) };
    run(() => toItsEnd(APIClient.product.reviews.addReview(productId, review)), {
      complete: () => setIsAdded(true),
      error: (error) => setFailure({ submitError: transformError(error, canShowMessage) }),
    });
  });

  return (
    <WriteReviewLayout
      ref={scrollRef}
      productName={productName}
      onSubmit={form.formState.isValid && !isAdded ? submit : undefined}
      isSubmitting={isSubmitting}
    >
      <FormProvider {...form}>
        <FormContent
          fields={fields}
          failure={failure}
          scrollTo={scrollTo}
          addMediaField={(mediaType) => setFields((current) => addMediaSlot(current, mediaType))}
          removeMediaField={removeMediaField}
        />
      </FormProvider>
      <ReviewAddedModal isVisible={isAdded} onClose={() => setIsAdded(false)} />
    </WriteReviewLayout>
  );
}
