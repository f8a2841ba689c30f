import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { of } from 'rxjs';
import { logger } from '@/core/api/logger';
import { useActions } from '@/core/store/useActions';
import { getVelmoraProfile } from '@/core/store/velmora';
import { useObservable } from '@/core/streams/useObservable';
import { useTask } from '@/core/streams/useTask';
import { fetchVelmoraProfile, updateVelmoraProfile } from '@/core/thunks/velmoraActions';
import { ToastService } from '@/core/toasts/ToastService';
import { scale } from '@/ui/base/scale';
import { HeaderButton } from '@/ui/controls/HeaderButton';
import { commonStyles } from '@/ui/display/commonStyles';
import { CustomHeader } from '@/ui/screen/CustomHeader';
import { LoadingScreen } from '@/ui/screen/LoadingScreen';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { getNewCommunicationPreference } from './communicationPreference';
import { type NotificationValues, VelmoraNotificationsForm } from './VelmoraNotificationsForm';

const actions = { fetchVelmoraProfile, updateVelmoraProfile };

/** Lets a member choose how the programme contacts them. */
export function VelmoraNotifications() {
  const { goBack } = useNavigation();
  const store = useActions(actions);
  const member = useSelector(getVelmoraProfile);
  // An empty form would clear the real preference, so it waits for the member.
  const { loading, error } = useObservable(() => (member ? of(member) : store.fetchVelmoraProfile()), [], {
    retryOnScreenFocus: false,
    onError: ToastService.showErrorToast,
  });
  const isFetching = loading && !member;
  const [run, isSaving] = useTask();
  const save = ({ phone, ...channels }: NotificationValues) =>
    run(
      () =>
        store.updateVelmoraProfile({
          communicationPreference: getNewCommunicationPreference(channels),
          phone,
        }),
      {
        complete: goBack,
        error: (failedSave) => {
          logger.error('Error updating Velmora profile', failedSave);
          ToastService.showErrorToast(
            'Error while updating Velmora Notifications preferences. Please try again.',
          );
        },
      },
    );
  return (
    <ScreenLayout
      withScrollView
      header={<VelmoraNotificationsHeader />}
      style={{ container: commonStyles.pureBackground, scrollViewContent: styles.content }}
    >
      <LoadingScreen isLoading={isFetching || isSaving} mustFinish={isSaving} />
      {!isFetching && !error && (
        <VelmoraNotificationsForm member={member} isSaving={isSaving} onSave={save} />
      )}
    </ScreenLayout>
  );
}

function VelmoraNotificationsHeader() {
  const { goBack } = useNavigation();
  return (
    <CustomHeader
      title="Velmora Notifications"
      centerTitle
      titleStyle={styles.title}
      rightComponent={<HeaderButton label="Cancel" onPress={() => goBack()} />}
    />
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1 },
  title: { maxWidth: scale(230) },
});
