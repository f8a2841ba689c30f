import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { logger } from '@/core/api/logger';
import { useActions } from '@/core/store/useActions';
import { getVelmoraProfile } from '@/core/store/velmora';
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
  const { member, isFetching } = useMember();
  const store = useActions(actions);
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
        error: (error) => {
          logger.error('Error updating Velmora profile', error);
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
      <LoadingScreen isLoading={isFetching || isSaving} />
      {!isFetching && <VelmoraNotificationsForm member={member} isSaving={isSaving} onSave={save} />}
    </ScreenLayout>
  );
}

/** Fetches the loyalty profile if the store has none: saving an empty form would clear the real preference. */
function useMember() {
  const member = useSelector(getVelmoraProfile);
  const store = useActions(actions);
  const [isFetching, setIsFetching] = useState(!member);
  useEffect(() => {
    if (!isFetching) return;
    const end = () => setIsFetching(false);
    const subscription = store.fetchVelmoraProfile().subscribe({
      complete: end,
      error: (error) => {
        // The empty form that follows must not pass for the member's own choice.
        ToastService.showErrorToast(error);
        end();
      },
    });
    return () => subscription.unsubscribe();
  }, [isFetching, store]);
  return { member, isFetching };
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
