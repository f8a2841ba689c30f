import type { VelmoraProfile } from '@client/contract/customer/loyalty';
import { FormProvider, useForm } from 'react-hook-form';
import { StyleSheet, View } from 'react-native';
import { useUserProfile } from '@/core/api/useUserProfile';
import { ReferenceKey } from '@/core/config/ReferenceKey';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { ActionButton } from '@/ui/controls/ActionButton';
import { Icon } from '@/ui/controls/Icon';
import { BoundCheckboxField } from '@/ui/forms/BoundCheckboxField';
import { BoundPhoneNumberField } from '@/ui/forms/BoundPhoneNumberField';
import { BoundTextField } from '@/ui/forms/BoundTextField';
import { RequiredStepsInfo } from '@/ui/forms/RequiredStepsInfo';
import { LockIcon } from '@/ui/icons/accountIcons';
import { phoneValidator } from '@/ui/validation/formValidators';
import { type Channels, getChannels } from './communicationPreference';
import { flowStyles } from './flowStyles';
import { ReferenceLink } from './ReferenceLink';

export type NotificationValues = Channels & { phone: string };

interface Props {
  /** Read once, when the form appears. */
  member: VelmoraProfile | undefined;
  isSaving: boolean;
  onSave: (values: NotificationValues) => void;
}

const lockIconWidth = scale(11);
const lockIconHeight = scale(13);

export function VelmoraNotificationsForm({ member, isSaving, onSave }: Props) {
  const email = useUserProfile()?.email ?? '';
  const form = useForm({
    mode: 'onChange',
    defaultValues: {
      email,
      phone: member?.phone ?? '',
      ...getChannels(member?.communicationPreference),
    },
  });
  return (
    <FormProvider {...form}>
      <View style={[flowStyles.content, isSaving && styles.dimmed]}>
        <BoundTextField
          name="email"
          label="Email Address"
          privacy="encrypt"
          isRequired
          disabled
          noMarginBottom
          rightActionComponent={
            <Icon Image={LockIcon} imageWidth={lockIconWidth} imageHeight={lockIconHeight} />
          }
          rightActionComponentStyle={styles.lock}
        />
        <BoundCheckboxField
          name="receiveEmails"
          label="Send me Velmora notifications with news, special offers, exclusives & promotions."
        />
        <BoundPhoneNumberField
          name="phone"
          validate={phoneValidator}
          label="Mobile Number"
          privacy="encrypt"
          isRequired
          noMarginBottom
        />
        <BoundCheckboxField name="receiveTexts" label="Send me text notifications" />
        <RequiredStepsInfo />
        <ActionButton
          disabled={isSaving || !form.formState.isValid}
          isLoading={isSaving}
          onPress={() => form.handleSubmit(onSave)()}
        >
          Save Information
        </ActionButton>
        <VelmoraNotificationsFooter />
      </View>
    </FormProvider>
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
