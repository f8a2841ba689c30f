import { FormProvider, useForm as useLibraryForm } from 'react-hook-form';
import { palette } from '../base/palette';
import { scale } from '../base/scale';
import { Icon } from '../controls/Icon';
import { BoundCheckboxField } from '../forms/BoundCheckboxField';
import { BoundPhoneNumberField } from '../forms/BoundPhoneNumberField';
import { BoundTextField } from '../forms/BoundTextField';
import { CheckboxField } from '../forms/CheckboxField';
import { FieldGroup } from '../forms/FieldGroup';
import { PickerField } from '../forms/PickerField';
import { TextField } from '../forms/TextField';
import { useForm } from '../forms/useForm';
import { StarIcon } from '../icons/shopIcons';
import {
  cardNumberFormatter,
  cvcFormatterForLength,
  expirationDateFormatter,
} from '../validation/cardFormatters';
import {
  emailValidator,
  isNonEmpty,
  isRequired,
  isValidCardNumber,
  phoneValidator,
} from '../validation/formValidators';
import { Shelf } from './Shelf';

const emailChecks = [emailValidator];
const stateChecks = [isRequired('State')];
const cardChecks = [isValidCardNumber];
const states = [
  { label: 'North Carolina', value: 'NC' },
  { label: 'Northern Mariana Islands', value: 'MP' },
];

export function Fields() {
  const { useField } = useForm({
    empty: '',
    text: 'Robin',
    email: 'robin@example',
    card: '4111111111111',
    expiry: '',
    code: '',
    state: '',
    chosen: 'MP',
    agreed: true,
    news: false,
  });
  const empty = useField('empty');
  const text = useField('text');
  const email = useField('email', emailChecks);
  const library = useLibraryForm({
    mode: 'all',
    defaultValues: { title: '', phone: '9195550142', news: true },
  });
  return (
    <>
      <Shelf title="TextField: empty, filled, with helper text">
        <TextField field={empty} label="First Name" placeholder="Enter your First Name" isRequired />
        <TextField field={text} label="First Name" helperText="As it stands on your card" />
      </Shelf>
      <Shelf title="TextField: failed, with its button to empty it; all messages">
        <TextField field={email} label="Email" isRequired clearable />
        <TextField
          field={email}
          label="A label that is long enough to need a second line on most phones, or at 150 %"
          showAllErrors
        />
      </Shelf>
      <Shelf title="TextField: disabled, with icon and right action">
        <TextField field={text} label="First Name" disabled />
        <TextField
          field={empty}
          placeholder="ZIP Code or City, State"
          icon={<Icon Image={StarIcon} imageSize={scale(16)} color={palette.mildGray} />}
          rightActionComponent={<Icon Image={StarIcon} imageSize={scale(16)} />}
        />
      </Shelf>
      <Shelf title="FieldGroup with formatters">
        <TextField
          field={useField('card', cardChecks)}
          label="Card Number"
          formatter={cardNumberFormatter}
          keyboardType="numeric"
        />
        <FieldGroup>
          <TextField field={useField('expiry')} placeholder="MM/YY" formatter={expirationDateFormatter} />
          <TextField field={useField('code')} placeholder="CVV/CVC" formatter={cvcFormatterForLength(3)} />
        </FieldGroup>
      </Shelf>
      <Shelf title="PickerField: required and empty, chosen, disabled">
        <FieldGroup>
          <PickerField field={useField('state', stateChecks)} label="State" options={states} isRequired />
          <PickerField field={useField('chosen')} label="State" options={states} />
          <PickerField field={useField('chosen')} label="State" options={states} disabled />
        </FieldGroup>
      </Shelf>
      <Shelf title="CheckboxField">
        <CheckboxField field={useField('agreed')} label="I agree to the terms and conditions" isRequired />
        <CheckboxField
          field={useField('news')}
          label="Send me deals, news and reminders for my vehicles by email, no more than once a week"
        />
      </Shelf>
      <Shelf title="Fields of the other form library">
        <FormProvider {...library}>
          <BoundTextField name="title" label="Review title" isRequired validate={isNonEmpty('Title')} />
          <BoundTextField name="title" label="Nickname" placeholder="Enter a nickname" />
          <BoundPhoneNumberField name="phone" label="Mobile Number" isRequired validate={phoneValidator} />
          <BoundCheckboxField name="news" label="Text me about my orders" />
        </FormProvider>
      </Shelf>
    </>
  );
}
