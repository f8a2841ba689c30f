/*
 * Describes the review form as data: each field states its key, its input type, the type of its
 * answer and its limits. Fields without a required flag are optional, such as the email address.
 * The pros and cons come from the same lists as the tags in the review summaries, so a label
 * changed there changes in both places.
 */
import type { CompositeReviewField, ReviewField } from '@client/contract/catalog/review';
import { complaints, praise } from './products/reviewTexts';

/**
 * Ids are positions counted from 1, as strings: 'Yes' is '1' and 'No' is '2'. Reordering the
 * values therefore gives an existing id another meaning.
 */
const choicesOf = (values: string[]) => values.map((value, index) => ({ id: String(index + 1), value }));

/**
 * Builds a media field that wraps a single caption input. The key doubles as the id, so it must be
 * unique among the form's fields. The nested key is 'caption' in both uploads and can only be told
 * apart through its parent.
 */
const upload = (
  key: string,
  compositeType: 'Image' | 'NativeVideo',
  prompt: string,
): CompositeReviewField => ({
  id: key,
  key,
  fieldType: 'composite',
  compositeType,
  prompt,
  fields: [
    {
      key: 'caption',
      fieldType: 'simple',
      inputType: 'TextBox',
      answerType: 'text',
      helperText: 'Enter a caption',
      maxLength: 100,
    },
  ],
});

/** The fields of the review form. */
export const reviewForm: ReviewField[] = [
  {
    key: 'rating',
    label: 'Your Rating',
    required: true,
    fieldType: 'simple',
    inputType: 'Stars',
    answerType: 'numeric',
  },
  {
    key: 'headline',
    label: 'Review Headline',
    required: true,
    helperText: 'Sum it up in a few words',
    fieldType: 'simple',
    inputType: 'TextBox',
    answerType: 'text',
    maxLength: 80,
  },
  {
    key: 'comments',
    label: 'Your Review',
    required: true,
    helperText: 'What would have helped you before you bought it?',
    fieldType: 'simple',
    inputType: 'TextArea',
    answerType: 'text',
    maxLength: 5000,
  },
  {
    key: 'bottomline',
    label: 'Would You Recommend It?',
    fieldType: 'collection',
    inputType: 'RadioHorizontal',
    answerType: 'single',
    choices: choicesOf(['Yes', 'No']),
  },
  {
    key: 'pros',
    label: 'Pros',
    helperText: 'Choose all that apply',
    fieldType: 'collection',
    inputType: 'CheckboxVertical',
    answerType: 'multiple',
    choices: choicesOf(praise),
  },
  {
    key: 'cons',
    label: 'Cons',
    helperText: 'Choose all that apply',
    fieldType: 'collection',
    inputType: 'CheckboxVertical',
    answerType: 'multiple',
    choices: choicesOf(complaints),
  },
  {
    key: 'name',
    label: 'Nickname',
    required: true,
    fieldType: 'simple',
    inputType: 'TextBox',
    answerType: 'text',
    maxLength: 40,
  },
  { key: 'email', label: 'Email', fieldType: 'simple', inputType: 'TextBox', answerType: 'email' },
  // The app has no input for this one and leaves it out.
  {
    key: 'age',
    label: 'Your Age',
    fieldType: 'collection',
    inputType: 'AgeDisclosure',
    answerType: 'single',
    choices: choicesOf(['Under 18', '18 or over']),
  },
  upload('media_image', 'Image', 'Add Images'),
  upload('media_videourl', 'NativeVideo', 'Add a Video'),
];
