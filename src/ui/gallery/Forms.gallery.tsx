import { useState } from 'react';
import { AddressFields } from '../forms/AddressFields';
import { PasswordField } from '../forms/PasswordField';
import { PhoneNumberField } from '../forms/PhoneNumberField';
import { SubmitButton } from '../forms/SubmitButton';
import { TextField } from '../forms/TextField';
import { useForm } from '../forms/useForm';
import { emailValidator, isValidPasswordValidator, phoneValidator } from '../validation/formValidators';
import { Shelf } from './Shelf';

const emailChecks = [emailValidator];
const passwordChecks = [isValidPasswordValidator('Password')];
const phoneChecks = [phoneValidator];
const address = { addressLine1: '', addressLine2: '', city: '', state: '', zipCode: '' };
const home = {
  addressLine1: '1200 Glenwood Avenue',
  addressLine2: '',
  city: 'Raleigh',
  state: 'NC',
  zipCode: '27605',
};

export function Forms() {
  const [sent, setSent] = useState('');
  const { form, useField, updateForm, focusField, onSubmit } = useForm(
    { email: '', password: '', phone: '', ...address },
    { order: ['email', 'password', 'phone', 'addressLine1'], focusFirst: true },
  );
  const sameDay = useForm(home);
  return (
    <>
      <Shelf title="A form; the return key moves on">
        <TextField
          field={useField('email', emailChecks)}
          label="Email"
          placeholder="Enter Your Email"
          keyboardType="email-address"
          autoCapitalize="none"
          isRequired
          clearable
        />
        <PasswordField
          field={useField('password', passwordChecks)}
          label="Password"
          placeholder="Enter Your Password"
          isRequired
        />
        <PhoneNumberField field={useField('phone', phoneChecks)} label="Mobile Number" isRequired />
        <AddressFields useField={useField} updateForm={updateForm} focusField={focusField} />
        <SubmitButton
          disabled={!form.isValid}
          handleSubmit={() => onSubmit((values) => setSent(JSON.stringify(values)))}
        >
          Sign Up
        </SubmitButton>
      </Shelf>
      <Shelf title={sent || 'Not sent yet'}>{null}</Shelf>
      <Shelf title="AddressFields with the ZIP code of same-day delivery">
        <AddressFields
          useField={sameDay.useField}
          updateForm={sameDay.updateForm}
          focusField={sameDay.focusField}
          fixedZip="27605"
        />
      </Shelf>
    </>
  );
}
