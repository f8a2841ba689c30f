import type {
  CollectionReviewField,
  CompositeReviewField,
  ReviewField,
} from '@client/contract/catalog/review';

export const textField = (key: string, changes: object = {}): ReviewField => ({
  key,
  label: key,
  fieldType: 'simple',
  inputType: 'TextBox',
  answerType: 'text',
  ...changes,
});

export const tagsField = (key: string, changes: Partial<CollectionReviewField> = {}): ReviewField => ({
  key,
  label: key,
  fieldType: 'collection',
  inputType: 'CheckboxVertical',
  answerType: 'multiple',
  choices: [
    { id: '1', value: 'Cheap' },
    { id: '2', value: 'Solid' },
  ],
  ...changes,
});

export const mediaField = (
  key: string,
  compositeType: CompositeReviewField['compositeType'],
): ReviewField => ({
  key,
  id: key,
  prompt: `Add ${compositeType}`,
  fieldType: 'composite',
  compositeType,
  fields: [textField('caption', { helperText: 'Enter a caption' })],
});
