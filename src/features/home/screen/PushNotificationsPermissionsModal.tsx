import { useIsFocused } from '@react-navigation/native';
import dayjs from 'dayjs';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { catchError, defer, map, type Observable, of, switchMap } from 'rxjs';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { logger } from '@/core/api/logger';
import { useIsRegistered } from '@/core/api/useUserProfile';
import { PushNotificationsService } from '@/core/push/PushNotificationsService';
import { getLastPushPermissionRequestTimestamp } from '@/core/store/appLifecycle';
import { useActions } from '@/core/store/useActions';
import { useTask } from '@/core/streams/useTask';
import { useValueObservable } from '@/core/streams/useValueObservable';
import { updateLastPushPermissionRequestTimestamp } from '@/core/thunks/appLifecycleActions';
import { permissions } from '@/platform/device/permissions';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { BellIcon } from '@/ui/icons/supportIcons';
import { InformativeModal } from '@/ui/modals/InformativeModal';

const DAYS_BETWEEN_PROMPTS = 30;

const actions = { updateLastPushPermissionRequestTimestamp };

/** Asks a member who has not decided on notifications to allow them, just before the system does. */
export function PushNotificationsPermissionsModal() {
  const isRegistered = useIsRegistered();
  const isFocused = useIsFocused();
  const answeredAt = useSelector(getLastPushPermissionRequestTimestamp);
  const isDue = useValueObservable((time$) => time$.pipe(switchMap(checkIsDue)), [answeredAt], false);
  const store = useActions(actions);
  const [run] = useTask();

  const recordAnswer = () => store.updateLastPushPermissionRequestTimestamp(Date.now());
  const postpone = () => {
    track('Maybe Later');
    recordAnswer();
  };
  const accept = () =>
    run(
      () => {
        track('Notify Me');
        void PushNotificationsService.updateUserPushPreference(true);
        return PushNotificationsService.requestNotificationPermission();
      },
      {
        next: recordAnswer,
        error: (error) => logger.error('Push Notifications: Could not request the permission', error),
      },
    );

  return (
    <InformativeModal
      isVisible={isRegistered && isFocused && isDue}
      HeaderIcon={BellIcon}
      title="Enable Notifications"
      message={<Message />}
      hideCloseIcon
      shouldShowButtonsOnSameRow
      primaryButton={{ text: 'Maybe Later', color: 'diminished', onPress: postpone }}
      secondaryButton={{ text: 'Notify Me', color: 'primary', onPress: accept }}
    />
  );
}

function checkIsDue(answeredAt: number | undefined): Observable<boolean> {
  if (answeredAt && dayjs().isBefore(dayjs(answeredAt).add(DAYS_BETWEEN_PROMPTS, 'day'))) return of(false);
  // Not `getPushPermissionStatus`, which reports a failed check as undecided.
  return defer(() => permissions.check('NOTIFICATIONS')).pipe(
    map((status) => status === 'denied'),
    catchError((error) => {
      logger.error('Push Notifications: Could not check the permission', error);
      return of(false);
    }),
  );
}

const track = (action: string) =>
  AnalyticsService.trackGAEvent({ category: EventCategory.PushNotifications, action, label: 'click' });

const Message = () => (
  <View style={styles.message}>
    <ScaledText style={styles.paragraph}>
      Enabling push notifications will allow us to send you the latest deals and reminders.
    </ScaledText>
    <ScaledText style={styles.paragraph}>
      Tap<ScaledText style={styles.emphasis}> ALLOW </ScaledText>on the next screen to receive push
      notifications.
    </ScaledText>
  </View>
);

const styles = StyleSheet.create({
  message: { gap: scale(12), marginBottom: scale(8), marginHorizontal: scale(16) },
  paragraph: { ...typography.small, lineHeight: scale(22), textAlign: 'center' },
  emphasis: { fontWeight: typography.smallDemi.fontWeight },
});
