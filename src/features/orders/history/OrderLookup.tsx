import type { OrderLookupParams } from '@client/contract/commerce/order';
import { Keyboard, StyleSheet, View } from 'react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { FontWeight } from '@/ui/base/fontFaces';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useDelayedRender } from '@/ui/base/useDelayedRender';
import { ActionButton } from '@/ui/controls/ActionButton';
import { InfoButton } from '@/ui/controls/InfoButton';
import { Divider } from '@/ui/display/Divider';
import { RequiredStepsInfo } from '@/ui/forms/RequiredStepsInfo';
import { TextField } from '@/ui/forms/TextField';
import { useForm } from '@/ui/forms/useForm';
import {
  emailValidator,
  isRequired,
  maximumLengthOf,
  nameValidator,
  numeric,
} from '@/ui/validation/formValidators';
import { LookupPage } from './LookupPage';

const orderIdChecks = [isRequired('Order number'), numeric('order number')];
const emailChecks = [emailValidator];
const lastNameChecks = [
  isRequired('Last name'),
  nameValidator('Please enter a valid last name'),
  maximumLengthOf(60),
];

/** A copied number often brings a blank along, which nobody would see. */
const orderIdFormatter = {
  internalToVisual: (orderId: string) => orderId,
  visualToInternal: (text: string) => text.trim(),
};

function searchForOrder(entered: OrderLookupParams) {
  const lookupParams = { ...entered, lastName: entered.lastName.trim() };
  Keyboard.dismiss();
  AnalyticsService.trackGAEvent({
    category: EventCategory.OrderLookup,
    action: 'find my order',
    label: 'click',
  });
  NavigationService.navigate(Routes.OrderDetails({ lookupParams }));
}

export const OrderLookup = () => (
  <LookupPage
    title="Order Lookup"
    lead="Complete the form below to check the status, options and tracking of your"
    emphasis="online order."
    contactLabel="Can't find your order or don't have your order number?"
  >
    <Divider />
    <ScaledText accessibilityRole="header" style={typography.title}>
      Order Information
    </ScaledText>
    <OrderLookupForm />
  </LookupPage>
);

function OrderLookupForm() {
  const { form, useField, onSubmit } = useForm(
    { orderId: '', email: '', lastName: '' },
    { order: ['orderId', 'email', 'lastName'] },
  );
  const emailField = useField('email', emailChecks);
  const showEmail = useDelayedRender();
  const look = { isRequired: true, labelStyles: styles.label };
  return (
    <View>
      <TextField
        {...look}
        field={useField('orderId', orderIdChecks)}
        label="Order Number"
        placeholder="Enter your Order Number"
        keyboardType="number-pad"
        formatter={orderIdFormatter}
        labelIcon={
          <InfoButton
            accessibilityLabel="Order number location"
            accessibilityHint="More information regarding order number"
            onPress={() => NavigationService.navigate(Routes.OrderNumberLocation())}
          />
        }
      />
      {showEmail && (
        <TextField
          {...look}
          field={emailField}
          label="Email Address"
          placeholder="Enter your Email Address"
          keyboardType="email-address"
          autoCapitalize="none"
          autoComplete="email"
          textContentType="username"
          privacy="encrypt"
          clearable
        />
      )}
      <TextField
        {...look}
        field={useField('lastName', lastNameChecks)}
        label="Last Name"
        placeholder="Enter your Last Name"
        privacy="encrypt"
        noMarginBottom
        labelIcon={
          <InfoButton
            accessibilityLabel="Last name location"
            accessibilityHint="More information regarding last name"
            onPress={() => NavigationService.navigate(Routes.LastNameLocation())}
          />
        }
      />
      <RequiredStepsInfo style={styles.note} />
      <ActionButton
        color={form.isValid ? 'primary' : 'disabled'}
        disabled={!form.isValid}
        onPress={() => onSubmit(searchForOrder)}
      >
        Find My Order
      </ActionButton>
    </View>
  );
}

const styles = StyleSheet.create({
  label: { fontWeight: FontWeight.Demi },
  note: { marginTop: scale(8), marginBottom: scale(24) },
});
