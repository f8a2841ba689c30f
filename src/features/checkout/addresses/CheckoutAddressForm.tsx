import type { Address } from '@client/contract/customer/address';
import { LoginPrompt } from '@/features/account/signIn/LoginPrompt';
import { useDelayedRender } from '@/ui/base/useDelayedRender';
import { LateArrival } from '@/ui/controls/LateArrival';
import { AddressFields } from '@/ui/forms/AddressFields';
import { AddressType } from '@/ui/forms/AddressType';
import { firstNameInputProps, lastNameInputProps } from '@/ui/forms/nameInputProps';
import { PhoneNumberField } from '@/ui/forms/PhoneNumberField';
import { TextField } from '@/ui/forms/TextField';
import type { Form } from '@/ui/forms/useForm';
import {
  emailValidator,
  isRequired,
  maximumLengthOf,
  nameValidator,
  phoneValidator,
} from '@/ui/validation/formValidators';

const MAX_NAME_LENGTH = 60;
const checks = {
  firstName: [isRequired('First name'), nameValidator(), maximumLengthOf(MAX_NAME_LENGTH)],
  lastName: [isRequired('Last name'), nameValidator(), maximumLengthOf(MAX_NAME_LENGTH)],
  email1: [isRequired('Email'), emailValidator],
  phone1: [isRequired('Phone'), phoneValidator],
};

const guestOrder = [
  'firstName',
  'lastName',
  'email1',
  'phone1',
  'addressLine1',
  'addressLine2',
  'city',
] as const;
const memberOrder = guestOrder.filter((name) => name !== 'email1');

/** The field order of `CheckoutAddressForm`, for `useForm`. A member's email is locked, so it is skipped. */
export const getAddressFieldOrder = (isUserLogged: boolean) => (isUserLogged ? memberOrder : guestOrder);

const accountFoundText = 'We found your account,';

export interface CheckoutAddressFormProps
  extends Pick<Form<Partial<Address>>, 'useField' | 'updateForm' | 'focusField'> {
  isShippingAddress?: boolean;
  /** The same-day delivery ZIP code, which the shopper cannot change here. */
  fixedZip?: string;
  /** The result of `useEmailIsAlreadyRegistered`. */
  emailExists?: boolean;
  isUserLogged?: boolean;
  isFormDisabled?: boolean;
  /** Hides the fields' errors. */
  isScreenLoading?: boolean;
  /** Called before the sign-in prompt navigates. */
  closeParentModal?: () => void;
}

/** The name, contact and address fields of a shipping or billing address. The caller owns the form. */
export function CheckoutAddressForm({
  isShippingAddress,
  fixedZip,
  emailExists,
  useField,
  updateForm,
  focusField,
  isUserLogged,
  isFormDisabled = false,
  isScreenLoading = false,
  closeParentModal,
}: CheckoutAddressFormProps) {
  const firstName = useField('firstName', checks.firstName);
  const lastName = useField('lastName', checks.lastName);
  const email = useField('email1', checks.email1);
  const phone = useField('phone1', checks.phone1);
  const isFirstNameReady = useDelayedRender();
  const shared = { privacy: 'encrypt', isRequired: true, disabled: isFormDisabled, isScreenLoading } as const;
  return (
    <>
      {isFirstNameReady && (
        <TextField
          {...shared}
          {...firstNameInputProps}
          field={firstName}
          placeholder="Enter your First Name"
        />
      )}
      <TextField {...shared} {...lastNameInputProps} field={lastName} placeholder="Enter your Last Name" />
      <TextField
        field={email}
        label="Email"
        placeholder="Enter your Email Address"
        keyboardType="email-address"
        autoCapitalize="none"
        autoComplete="email"
        textContentType="emailAddress"
        caretHidden={false}
        privacy="encrypt"
        isRequired
        disabled={isUserLogged || isFormDisabled}
      />
      {!isUserLogged && emailExists && (
        <LateArrival>
          <LoginPrompt
            emailToPrefill={email.value ?? ''}
            mainText={accountFoundText}
            clickableText="sign in to take advantage of Velmora and other offers."
            accessibilityLabel={accountFoundText}
            closeParentModal={closeParentModal}
          />
        </LateArrival>
      )}
      <PhoneNumberField {...shared} field={phone} label="Mobile Number" />
      <AddressFields
        useField={useField}
        updateForm={updateForm}
        focusField={focusField}
        addressType={isShippingAddress ? AddressType.Shipping : AddressType.Billing}
        fixedZip={fixedZip}
        isFormDisabled={isFormDisabled}
        isScreenLoading={isScreenLoading}
      />
    </>
  );
}
