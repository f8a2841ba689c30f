import type { AddReviewField, AddReviewFileData, ReviewField } from '@client/contract/catalog/review';
import { isValidEmail } from '@/ui/validation/formValidators';
import {
  isCompositeField,
  isEmailField,
  isSimpleField,
  isSupportedCompositeMediaField,
} from './reviewFields';

export type MediaFieldValue = { fileData?: AddReviewFileData; caption: string; uploadInProgress: boolean };

/** A text, a number of stars, the id of a choice, a list of tags, an attachment, or whether the terms are agreed to. */
type ReviewValue = string | number | string[] | MediaFieldValue | boolean | undefined;

/** By field key, and "agreed". */
export type ReviewValues = Record<string, ReviewValue>;

export const mediaFieldInitialValue: MediaFieldValue = {
  fileData: undefined,
  caption: '',
  uploadInProgress: false,
};

const asMedia = (value: ReviewValue) =>
  typeof value === 'object' && !Array.isArray(value) ? value : undefined;

export const getInitialValues = (fields: readonly ReviewField[]): ReviewValues => ({
  ...Object.fromEntries(
    fields.map((field) => [field.key, isSupportedCompositeMediaField(field) ? mediaFieldInitialValue : '']),
  ),
  agreed: false,
});

function validateField(field: ReviewField, value: ReviewValue) {
  // A media slot is never missing, not even a new one that has no value yet.
  if (isCompositeField(field)) return asMedia(value)?.uploadInProgress ? 'Upload in progress' : undefined;
  if (!value) return field.required ? 'Required!' : undefined;
  return isEmailField(field) && !isValidEmail(String(value)) ? 'Invalid email address' : undefined;
}

/** The form's messages by field key. The form is valid when there are none. */
export function validate(values: ReviewValues, fields: readonly ReviewField[]) {
  const errors: Record<string, string> = {};
  for (const field of fields) {
    const message = validateField(field, values[field.key]);
    if (message) errors[field.key] = message;
  }
  if (values.agreed !== true) errors.agreed = 'Field must be checked';
  return errors;
}

/** What is sent for the form's values, in the order of its fields. Empty ones are left out. */
export const transformFormValues = (values: ReviewValues, fields: readonly ReviewField[]): AddReviewField[] =>
  fields.flatMap((field) => {
    const value = values[field.key];
    if (field.key.startsWith('media') && !asMedia(value)?.fileData) return [];
    return toSubmissionField(field, value) ?? [];
  });

function toSubmissionField(field: ReviewField, value: ReviewValue): AddReviewField | undefined {
  if (!value) return undefined;
  const { key, id } = field;
  switch (field.fieldType) {
    case 'simple': {
      const { fieldType, answerType, inputType } = field;
      const text = String(value);
      if (answerType !== 'numeric') return { fieldType, key, id, answerType, inputType, value: text };
      const isNumber = text.trim() !== '' && Number.isFinite(Number(text));
      return isNumber ? { fieldType, key, id, answerType, inputType, value: Number(text) } : undefined;
    }
    case 'collection': {
      const { fieldType, answerType, inputType, choices = [] } = field;
      const chosen = Array.isArray(value) ? value : [String(value)];
      const values = [
        ...choices.filter((choice) => chosen.includes(choice.id)),
        ...chosen
          .filter((text) => !choices.some((choice) => choice.id === text))
          .map((text) => ({ value: text })),
      ];
      return { fieldType, key, id, answerType, inputType, values };
    }
    case 'composite': {
      const { fieldType, compositeType } = field;
      const { fileData, caption } = asMedia(value) ?? {};
      const captionField = findCaptionField(field.fields);
      const sentCaption = captionField && toSubmissionField(captionField, caption);
      return (
        fileData && { fieldType, key, id, compositeType, fileData, fields: sentCaption ? [sentCaption] : [] }
      );
    }
  }
}

export const findCaptionField = (fields: readonly ReviewField[]) =>
  fields.filter(isSimpleField).find(({ key }) => key === 'caption');
