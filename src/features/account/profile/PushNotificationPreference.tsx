import { useRef } from 'react';
import { View } from 'react-native';
import { LinkingService } from '@/core/actions/LinkingService';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { logger } from '@/core/api/logger';
import { PushNotificationsService } from '@/core/push/PushNotificationsService';
import { PushPermissionStatus } from '@/core/push/PushPermissionStatus';
import { useCleanup } from '@/core/streams/useCleanup';
import { ToastService } from '@/core/toasts/ToastService';
import { useOnAppStateChangeEffect } from '@/platform/runtime/useOnAppStateChangeEffect';
import { showAlert } from '@/platform/system/alert';
import { ScaledText } from '@/ui/base/ScaledText';
import { CustomSwitch } from '@/ui/controls/CustomSwitch';
import { rowStyles } from './profileStyles';

interface Props {
  pushNotificationPreference: boolean;
  setPushNotificationPreference: (isOn: boolean) => void;
}

const title = 'Receive Push Notifications';

const track = (action: string, label: string) =>
  AnalyticsService.trackGAEvent({ category: EventCategory.PushNotifications, action, label });

export function PushNotificationPreference({
  pushNotificationPreference,
  setPushNotificationPreference,
}: Props) {
  const cleanup = useCleanup();
  const turnOff = () => setPushNotificationPreference(false);

  // The permission may have been withdrawn in the system's settings.
  useOnAppStateChangeEffect(['active'], async () => {
    const status = await PushNotificationsService.getPushPermissionStatus();
    if (status !== PushPermissionStatus.Granted && !cleanup.closed) turnOff();
  });

  const saved = useRef(pushNotificationPreference);
  const save = async (isOn: boolean) => {
    try {
      await PushNotificationsService.savePushPreference(isOn);
      saved.current = isOn;
    } catch (error) {
      ToastService.showErrorToast(error);
      // Nobody must believe that they have opted out when they have not.
      setPushNotificationPreference(saved.current);
    }
  };

  const change = (isOn: boolean) => {
    setPushNotificationPreference(isOn);
    track(title, isOn ? 'on' : 'off');
    void save(isOn);
    if (isOn)
      askForPermission(turnOff).catch((error) => logger.error('Error requesting the push permission', error));
  };

  return (
    <View style={rowStyles.row}>
      <View style={rowStyles.narrowTexts}>
        <ScaledText style={rowStyles.title}>{title}</ScaledText>
        <ScaledText style={rowStyles.text}>
          Send me push notifications with deals, promotions and reminders
        </ScaledText>
      </View>
      <CustomSwitch value={pushNotificationPreference} onValueChange={change} accessibilityLabel={title} />
    </View>
  );
}

async function askForPermission(onCancel: () => void) {
  const status = await PushNotificationsService.getPushPermissionStatus();
  if (status === PushPermissionStatus.Unknown) await PushNotificationsService.requestNotificationPermission();
  if (status !== PushPermissionStatus.NotAllowed) return;

  const cancel = () => {
    track('Cancel', 'click');
    onCancel();
  };
  const openSettings = () => {
    track('Settings', 'click');
    LinkingService.openSettings().catch((error) => logger.warn('Error opening the settings', error));
  };
  showAlert(
    'Allow Notifications',
    "Please allow notifications for the Orvane Auto app in your phone's system settings to use this feature",
    [
      { text: 'CANCEL', onPress: cancel },
      { text: 'SETTINGS', onPress: openSettings },
    ],
  );
}
