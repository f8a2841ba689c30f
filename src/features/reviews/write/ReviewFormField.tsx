import type { CollectionReviewField, ReviewField, SimpleReviewField } from '@client/contract/catalog/review';
import { StyleSheet } from 'react-native';
import { scale } from '@/ui/base/scale';
import { BoundTextField } from '@/ui/forms/BoundTextField';
import type { TextFieldLook } from '@/ui/forms/TextFieldLayout';
import { textArea } from '../common/textArea';
import { BoundRadioSelect } from './BoundRadioSelect';
import { ProductReviewMultipleTagsSelect } from './ProductReviewMultipleTagsSelect';
import { isCollectionField, isEmailField, isSimpleField } from './reviewFields';
import { StarsField } from './StarsField';

const textAreaLook = textArea(100);
const emailLook: TextFieldLook = {
  keyboardType: 'email-address',
  autoCapitalize: 'none',
  privacy: 'encrypt',
};

/** The control for a field of the template, media fields aside. `error` is the server's message about it. */
export function ReviewFormField({ field, error }: { field: ReviewField; error?: string }) {
  if (isSimpleField(field)) return getSimpleField(field, error);
  return isCollectionField(field) ? getCollectionField(field, error) : null;
}

function getCollectionField(field: CollectionReviewField, error?: string) {
  const { key, label, helperText, required: isRequired, choices = [] } = field;
  const Select = field.inputType === 'CheckboxVertical' ? ProductReviewMultipleTagsSelect : BoundRadioSelect;
  return <Select id={key} {...{ choices, label, helperText, isRequired, error }} />;
}

function getSimpleField(field: SimpleReviewField, error?: string) {
  const { key, label, helperText, required: isRequired } = field;
  if (field.inputType === 'Stars') return <StarsField id={key} label={label} isRequired={isRequired} />;
  return (
    <BoundTextField
      name={key}
      label={label}
      placeholder={helperText}
      maxLength={field.maxLength}
      isRequired={isRequired}
      error={error}
      showAllErrors
      containerStyle={styles.textField}
      {...(field.inputType === 'TextArea' && textAreaLook)}
      {...(isEmailField(field) && emailLook)}
    />
  );
}

const styles = StyleSheet.create({ textField: { marginBottom: scale(12) } });
