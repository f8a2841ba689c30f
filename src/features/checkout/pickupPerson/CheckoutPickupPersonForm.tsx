import type { PickupPerson } from '@client/contract/commerce/cart';
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { Keyboard, StyleSheet } from 'react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { logger } from '@/core/api/logger';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { emptyPickupPerson } from '@/core/store/checkout';
import { useTask } from '@/core/streams/useTask';
import { extractErrorMessage } from '@/core/texts/extractErrorMessage';
import { ErrorPlaceholder } from '@/ui/base/ErrorPlaceholder';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useDelayedRender } from '@/ui/base/useDelayedRender';
import { FooterButton } from '@/ui/controls/FooterButton';
import { commonStyles } from '@/ui/display/commonStyles';
import { firstNameInputProps, lastNameInputProps } from '@/ui/forms/nameInputProps';
import { PhoneNumberField } from '@/ui/forms/PhoneNumberField';
import { RequiredStepsInfo } from '@/ui/forms/RequiredStepsInfo';
import { TextField } from '@/ui/forms/TextField';
import { type Form, useForm } from '@/ui/forms/useForm';
import { CustomHeader } from '@/ui/screen/CustomHeader';
import { Loading } from '@/ui/screen/Loading';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { pickupPersonMessage } from '@/ui/validation/checkoutMessages';
import {
  emailValidator,
  isRequired,
  minimumLengthOf,
  nameValidator,
  phoneValidator,
} from '@/ui/validation/formValidators';
import { savePickupPerson } from './pickupPersonChanges';

const focus = { order: ['firstName', 'lastName', 'email', 'phone'] } as const;
const checks = {
  firstName: [isRequired('First name'), nameValidator(), minimumLengthOf(2)],
  lastName: [isRequired('Last name'), nameValidator(), minimumLengthOf(2)],
  email: [isRequired('Email'), emailValidator],
  phone: [isRequired('Phone'), phoneValidator],
};

/** The screen on which the shopper authorizes another person to collect the order. */
export function CheckoutPickupPersonForm() {
  const { setPickupPerson } = useRouteParams('CheckoutPickupPerson');
  const navigation = useNavigation();
  const { form, useField, onSubmit } = useForm(emptyPickupPerson, focus);
  const [errorMessage, setErrorMessage] = useState<string>();
  const [run, isSaving] = useTask();

  const save = (person: PickupPerson) => {
    Keyboard.dismiss();
    setErrorMessage(undefined);
    run(() => savePickupPerson(person, setPickupPerson), {
      complete: () => {
        AnalyticsService.trackGAEvent({
          category: EventCategory.CartAndCheckout,
          action: "save pickup person's information",
          label: 'add a pick up person',
        });
        if (navigation.isFocused()) navigation.goBack();
      },
      error: (error) => {
        setErrorMessage(extractErrorMessage(error));
        logger.warn('Error while updating pickup person information', error);
      },
    });
  };

  return (
    <ScreenLayout
      withScrollView
      style={{ container: commonStyles.pureBackground, scrollViewContent: styles.content }}
      header={<CustomHeader title="Pickup Person’s Information" centerTitle />}
      footer={
        <FooterButton
          label="Save"
          onPress={() => onSubmit(save)}
          isLoading={isSaving}
          disabled={isSaving || !form.isValid}
        />
      }
    >
      <Loading isLoading={isSaving} mustFinish noUnmount>
        {errorMessage && <ErrorPlaceholder errorMessage={errorMessage} style={styles.error} />}
        <ScaledText style={styles.message}>{pickupPersonMessage}</ScaledText>
        <PickupPersonFields useField={useField} />
        <RequiredStepsInfo style={styles.required} />
      </Loading>
    </ScreenLayout>
  );
}

function PickupPersonFields({ useField }: Pick<Form<typeof emptyPickupPerson>, 'useField'>) {
  const firstName = useField('firstName', checks.firstName);
  const isFirstNameReady = useDelayedRender();
  const shared = { isRequired: true, privacy: 'encrypt' } as const;
  return (
    <>
      {isFirstNameReady && <TextField {...firstNameInputProps} field={firstName} placeholder="First Name" />}
      <TextField
        {...lastNameInputProps}
        field={useField('lastName', checks.lastName)}
        placeholder="Last Name"
      />
      <TextField
        {...shared}
        field={useField('email', checks.email)}
        label="Email"
        placeholder="Email Address"
        keyboardType="email-address"
        autoCapitalize="none"
        autoComplete="email"
        textContentType="emailAddress"
      />
      <PhoneNumberField
        {...shared}
        field={useField('phone', checks.phone)}
        label="Mobile Number"
        placeholder="Mobile Number"
      />
    </>
  );
}

const styles = StyleSheet.create({
  content: { padding: scale(16) },
  error: { marginTop: 0, marginBottom: scale(16) },
  message: { ...typography.caption, marginBottom: scale(16), lineHeight: scale(20) },
  required: { marginTop: scale(8), marginBottom: scale(24) },
});
