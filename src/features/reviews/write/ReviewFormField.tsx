import type { ReviewField } from '@client/contract/catalog/review';
import { StyleSheet } from 'react-native';
import { scale } from '@/ui/base/scale';
import { BoundTextField } from '@/ui/forms/BoundTextField';
import type { TextFieldLook } from '@/ui/forms/TextFieldLayout';
import { textArea } from '../common/textArea';
import { BoundRadioSelect } from './BoundRadioSelect';
import { ProductReviewMultipleTagsSelect } from './ProductReviewMultipleTagsSelect';
import { StarsField } from './StarsField';

const textAreaLook = textArea(100);
const emailLook: TextFieldLook = { keyboardType: 'email-address', autoCapitalize: 'none' };

/** The control for a field of the template, media fields aside. `error` is the server's message about it. */
export function ReviewFormField({ field, error }: { field: ReviewField; error?: string }) {
  if (field.fieldType === 'composite') return null;
  const { key, label, helperText, required: isRequired } = field;

  if (field.fieldType === 'collection') {
    const Select =
      field.inputType === 'CheckboxVertical' ? ProductReviewMultipleTagsSelect : BoundRadioSelect;
    return <Select id={key} choices={field.choices ?? []} {...{ label, helperText, isRequired, error }} />;
  }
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
      {...(field.answerType === 'email' && emailLook)}
    />
  );
}

const styles = StyleSheet.create({ textField: { marginBottom: scale(12) } });
