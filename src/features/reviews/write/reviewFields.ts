import type {
  CollectionReviewField,
  CompositeReviewField,
  ReviewField,
  ReviewTemplate,
} from '@client/contract/catalog/review';
import { type MediaType, mediaKinds } from './mediaKinds';

/** The field of one image or video. */
export type MediaSlot = CompositeReviewField & { compositeType: MediaType };

const supportedCollectionInputTypes: CollectionReviewField['inputType'][] = [
  'CheckboxVertical',
  'RadioVertical',
  'RadioHorizontal',
  'RadioHorizontalLinked',
];

export const isSimpleField = (field: ReviewField) => field.fieldType === 'simple';
export const isCollectionField = (field: ReviewField) => field.fieldType === 'collection';
export const isCompositeField = (field: ReviewField) => field.fieldType === 'composite';
export const isEmailField = (field: ReviewField) => isSimpleField(field) && field.answerType === 'email';

export const isSupportedCompositeMediaField = (field: ReviewField): field is MediaSlot =>
  isCompositeField(field) && field.compositeType in mediaKinds;

function isFieldSupported(field: ReviewField) {
  if (isSimpleField(field)) return true;
  if (!isCollectionField(field)) return isSupportedCompositeMediaField(field);
  // Tags can be added; a radio field without choices could never be answered.
  const canBeAnswered = field.inputType === 'CheckboxVertical' || !!field.choices?.length;
  return supportedCollectionInputTypes.includes(field.inputType) && canBeAnswered;
}

const addMediaIndex = (field: ReviewField): ReviewField =>
  isSupportedCompositeMediaField(field)
    ? { ...field, key: `${field.key}_0`, id: field.id && `${field.id}_0` }
    : field;

/** The fields that the form starts with: those that it can show, each media field as its first slot. */
export const getSupportedFields = (template: Pick<ReviewTemplate, 'fields'>) =>
  template.fields.filter(isFieldSupported).map(addMediaIndex);

const getSlotIndex = ({ key }: MediaSlot) => Number(/_(\d+)$/.exec(key)?.[1] ?? 0);

export const getMediaSlots = (fields: readonly ReviewField[], mediaType: MediaType) =>
  fields
    .filter(isSupportedCompositeMediaField)
    .filter(({ compositeType }) => compositeType === mediaType)
    .sort((one, other) => getSlotIndex(one) - getSlotIndex(other));

/** Appends an empty slot like the first one of its type, numbered after the last. */
export function addMediaSlot(fields: readonly ReviewField[], mediaType: MediaType): readonly ReviewField[] {
  const slots = getMediaSlots(fields, mediaType);
  const [first] = slots;
  if (!first) return fields;
  const key = `media_${mediaKinds[mediaType].keyKind}_${Math.max(...slots.map(getSlotIndex)) + 1}`;
  return [...fields, { ...first, key, id: key }];
}
