import type { VelmoraProfile } from '@client/contract/customer/loyalty';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useUserProfile } from '@/core/api/useUserProfile';
import { ReferenceKey } from '@/core/config/ReferenceKey';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { ActionButton } from '@/ui/controls/ActionButton';
import { Icon } from '@/ui/controls/Icon';
import { CheckboxField } from '@/ui/forms/CheckboxField';
import { PhoneNumberField } from '@/ui/forms/PhoneNumberField';
import { RequiredStepsInfo } from '@/ui/forms/RequiredStepsInfo';
import { TextField } from '@/ui/forms/TextField';
import { useForm } from '@/ui/forms/useForm';
import { LockIcon } from '@/ui/icons/accountIcons';
import { phoneValidator } from '@/ui/validation/formValidators';
import { type Channels, getChannels } from './communicationPreference';
import { flowStyles } from './flowStyles';
import { ReferenceLink } from './ReferenceLink';

export type NotificationValues = Channels & { phone: string };

type VelmoraNotificationsFormProps = {
  /** Read once, when the form appears. */
  member: VelmoraProfile | undefined;
  isSaving: boolean;
  onSave: (values: NotificationValues) => void;
};

const phoneChecks = [phoneValidator];
const lockIconWidth = scale(11);
const lockIconHeight = scale(13);

export function VelmoraNotificationsForm({ member, isSaving, onSave }: VelmoraNotificationsFormProps) {
  const email = useUserProfile()?.email ?? '';
  const [initialValues] = useState({
    email,
    phone: member?.phone ?? '',
    ...getChannels(member?.communicationPreference),
  });
  const { form, useField, onSubmit } = useForm(initialValues);
  return (
    <View style={[flowStyles.content, isSaving && styles.dimmed]}>
      <TextField
        field={useField('email')}
        label="Email Address"
        isRequired
        disabled
        noMarginBottom
        rightActionComponent={
          <Icon Image={LockIcon} imageWidth={lockIconWidth} imageHeight={lockIconHeight} />
        }
        rightActionComponentStyle={styles.lock}
      />
      <CheckboxField
        field={useField('receiveEmails')}
        label="Send me Velmora notifications with news, special offers, exclusives & promotions."
      />
      <PhoneNumberField
        field={useField('phone', phoneChecks)}
        label="Mobile Number"
        isRequired
        noMarginBottom
      />
      <CheckboxField field={useField('receiveTexts')} label="Send me text notifications" />
      <RequiredStepsInfo />
      <ActionButton
        disabled={isSaving || !form.isValid}
        isLoading={isSaving}
        onPress={() => onSubmit(onSave)}
      >
        Save Information
      </ActionButton>
      <VelmoraNotificationsFooter />
    </View>
  );
}

function VelmoraNotificationsFooter() {
  return (
    <ScaledText style={[flowStyles.smallPrint, styles.footer]}>
      {
        'By choosing to receive text messages, the customer agrees to receive auto-dialed reward related text messages from Orvane Auto Parts in connection with Velmora Rewards. Message and data rates may apply. Reward and reminder messages will be sent based on qualified rewards earned. See\u00a0'
      }
      <ReferenceLink reference={ReferenceKey.TERMS_VELMORA}>Terms and Conditions</ReferenceLink>
      {'\u00a0and\u00a0'}
      <ReferenceLink reference={ReferenceKey.PRIVACY_POLICY}>Privacy Policy</ReferenceLink>.
    </ScaledText>
  );
}

const styles = StyleSheet.create({
  dimmed: { opacity: 0.5 },
  lock: { right: scale(16) },
  footer: { lineHeight: scale(15) },
});
