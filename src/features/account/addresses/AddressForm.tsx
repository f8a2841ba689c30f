import type { Address } from '@client/contract/customer/address';
import { ValidationError } from '@client/contract/errors/typedErrors';
import { useNavigation } from '@react-navigation/native';
import { type ReactNode, useEffect, useState } from 'react';
import { Keyboard } from 'react-native';
import { useUserProfile } from '@/core/api/useUserProfile';
import { useActions } from '@/core/store/useActions';
import { useTask } from '@/core/streams/useTask';
import { replaceDefaultAddress, saveAddressIfNeeded } from '@/core/thunks/addressesActions';
import { ToastService } from '@/core/toasts/ToastService';
import { CheckboxWithLabel } from '@/ui/controls/CheckboxWithLabel';
import { AddressFields } from '@/ui/forms/AddressFields';
import { firstNameInputProps, lastNameInputProps } from '@/ui/forms/nameInputProps';
import { PhoneNumberField } from '@/ui/forms/PhoneNumberField';
import { pickFieldErrors } from '@/ui/forms/pickFieldErrors';
import { SubmitButton } from '@/ui/forms/SubmitButton';
import { TextField } from '@/ui/forms/TextField';
import { useForm } from '@/ui/forms/useForm';
import { LoadingScreen } from '@/ui/screen/LoadingScreen';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { contactChecks } from '../signIn/contactChecks';
import { identityPageStyle } from '../signIn/identityStyles';

const actions = { replaceDefaultAddress, saveAddressIfNeeded };
const order = ['firstName', 'lastName', 'phone1', 'addressLine1', 'addressLine2', 'city'] as const;
const visibleFields = [...order, 'state', 'zipCode'] as const;
const checks = contactChecks({ shortestName: 1 });
const common = { isRequired: true, privacy: 'encrypt' } as const;

/** The form of a new or a saved address. It goes back once the address is saved. */
export function AddressForm({ address, header }: { address: Address; header: ReactNode }) {
  const store = useActions(actions);
  const navigation = useNavigation();
  const email1 = useUserProfile()?.email;
  const isNew = !address.addressId;
  const [start] = useState<Address>(() => ({
    ...address,
    phone1: address.phone1 ?? '',
    zipCode: address.zipCode ?? '',
    email1,
  }));
  const [isPrimary, setIsPrimary] = useState(!!start.isDefaultUserAddress);
  const { form, useField, updateForm, focusField, onSubmit, applyExternalErrors } = useForm(start, {
    order,
    focusFirst: true,
  });
  const [run, isSaving] = useTask();

  const phone = useField('phone1', checks.phone);
  const { onFocus: enterPhone, onBlur: leavePhone } = phone;
  useEffect(() => {
    if (isNew || start.phone1) return;
    // Mark the field as visited, so that it shows why "Save" is disabled.
    enterPhone();
    leavePhone();
    focusField('firstName');
  }, [isNew, start, enterPhone, leavePhone, focusField]);

  const save = (values: Address) => {
    // A field shows the server's message only if it holds text and has lost the focus.
    Keyboard.dismiss();
    const filledFields = visibleFields.filter((name) => values[name]);
    const saveAddress = isPrimary ? store.replaceDefaultAddress : store.saveAddressIfNeeded;
    run(() => saveAddress(values), {
      complete: () => navigation.goBack(),
      error: (error) => {
        const fieldErrors = error instanceof ValidationError && pickFieldErrors(error, filledFields);
        if (fieldErrors) applyExternalErrors(fieldErrors);
        else ToastService.showErrorToast(error);
      },
    });
  };

  const idleLabel = isNew ? 'Confirm' : 'Save';
  return (
    <ScreenLayout
      withScrollView
      header={header}
      style={identityPageStyle}
      footer={
        <SubmitButton disabled={isSaving || !form.isValid} handleSubmit={() => onSubmit(save)}>
          {isSaving ? 'Saving' : idleLabel}
        </SubmitButton>
      }
    >
      <TextField
        {...firstNameInputProps}
        field={useField('firstName', checks.firstName)}
        placeholder="Enter your First Name"
      />
      <TextField
        {...lastNameInputProps}
        field={useField('lastName', checks.lastName)}
        placeholder="Enter your Last Name"
      />
      <PhoneNumberField {...common} field={phone} label="Mobile Number" />
      <AddressFields useField={useField} updateForm={updateForm} focusField={focusField} />
      {!start.isDefaultUserAddress && (
        <CheckboxWithLabel
          text="Use as my primary address for Billing and Shipping"
          selected={isPrimary}
          onPress={() => setIsPrimary(!isPrimary)}
        />
      )}
      <LoadingScreen isLoading={isSaving} mustFinish />
    </ScreenLayout>
  );
}
