import { StyleSheet, View } from 'react-native';
import { breakableEmail } from '@/core/texts/breakableEmail';
import { PrivacyWrapper } from '@/ui/base/PrivacyWrapper';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Icon } from '@/ui/controls/Icon';
import { firstNameInputProps, lastNameInputProps } from '@/ui/forms/nameInputProps';
import { PhoneNumberField } from '@/ui/forms/PhoneNumberField';
import { RequiredStepsInfo } from '@/ui/forms/RequiredStepsInfo';
import { TextField } from '@/ui/forms/TextField';
import type { Form } from '@/ui/forms/useForm';
import { UserIcon } from '@/ui/icons/accountIcons';
import { contactChecks } from '../signIn/contactChecks';
import type { ProfileValues } from './profileValues';

type Props = Pick<Form<ProfileValues>, 'useField'> & { email?: string };

const checks = contactChecks({ shortestName: 2 });
const common = { isRequired: true, privacy: 'encrypt' } as const;

/** The top of the profile screen: the user's e-mail, name and phone. */
export function ProfileFields({ email, useField }: Props) {
  return (
    <View style={styles.fields}>
      <View style={styles.owner}>
        <Icon Image={UserIcon} imageSize={scale(26)} />
        <PrivacyWrapper privacy="encrypt" containerStyle={styles.emailBox}>
          <ScaledText style={styles.email}>{breakableEmail(email)}</ScaledText>
        </PrivacyWrapper>
      </View>
      <TextField {...firstNameInputProps} field={useField('firstName', checks.firstName)} />
      <TextField {...lastNameInputProps} field={useField('lastName', checks.lastName)} />
      <PhoneNumberField {...common} field={useField('phone', checks.phone)} label="Mobile Number" />
      <RequiredStepsInfo />
    </View>
  );
}

const styles = StyleSheet.create({
  fields: { padding: scale(16), paddingTop: scale(32) },
  owner: { alignItems: 'center', gap: scale(8), marginBottom: scale(24) },
  emailBox: { alignSelf: 'stretch' },
  email: { ...typography.headline, textAlign: 'center' },
});
