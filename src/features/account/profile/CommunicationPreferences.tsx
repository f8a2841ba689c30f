import { View } from 'react-native';
import { ScaledText } from '@/ui/base/ScaledText';
import { Divider } from '@/ui/display/Divider';
import type { Form } from '@/ui/forms/useForm';
import { PushNotificationPreference } from './PushNotificationPreference';
import { rowStyles } from './profileStyles';
import type { PreferenceName, ProfileValues } from './profileValues';
import { SwitchField } from './SwitchField';
import { TextNotificationPreference } from './TextNotificationPreference';
import { VelmoraNotificationPreference } from './VelmoraNotificationPreference';

interface Props extends Pick<Form<ProfileValues>, 'useField'> {
  onChange: (name: PreferenceName, isOn: boolean) => void;
  push: { isOn: boolean; setIsOn: (isOn: boolean) => void };
  offers: { texts: boolean; push: boolean; velmora: boolean };
}

/** The ways in which the user may be contacted, each followed by a divider. */
export function CommunicationPreferences({ useField, onChange, push, offers }: Props) {
  const emailField = useField('receiveEmailPreference');
  const smsField = useField('receiveSMSPreference');
  return (
    <>
      <View style={rowStyles.row}>
        <View style={rowStyles.texts}>
          <ScaledText style={rowStyles.title}>Receive Emails</ScaledText>
          <ScaledText style={rowStyles.text}>
            Send me emails with news, special offers, exclusives & promotions.
          </ScaledText>
        </View>
        <SwitchField
          field={emailField}
          onValueChange={(isOn) => onChange('receiveEmailPreference', isOn)}
          accessibilityLabel="Receive Emails"
        />
      </View>
      <Divider />
      {offers.texts && (
        <>
          <TextNotificationPreference
            smsPreferenceField={smsField}
            onValueChange={(isOn) => onChange('receiveSMSPreference', isOn)}
          />
          <Divider />
        </>
      )}
      {offers.push && (
        <>
          <PushNotificationPreference
            pushNotificationPreference={push.isOn}
            setPushNotificationPreference={push.setIsOn}
          />
          <Divider />
        </>
      )}
      {offers.velmora && (
        <>
          <VelmoraNotificationPreference />
          <Divider />
        </>
      )}
    </>
  );
}
