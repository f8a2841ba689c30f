import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { logger } from '@/core/api/logger';
import { useActions } from '@/core/store/useActions';
import { getVelmoraError, getVelmoraProfile } from '@/core/store/velmora';
import { useTask } from '@/core/streams/useTask';
import { defaultErrorMessage } from '@/core/texts/extractErrorMessage';
import { fetchVelmoraProfile, updateVelmoraProfile } from '@/core/thunks/velmoraActions';
import { ToastService } from '@/core/toasts/ToastService';
import { scale } from '@/ui/base/scale';
import { HeaderButton } from '@/ui/controls/HeaderButton';
import { commonStyles } from '@/ui/display/commonStyles';
import { CustomHeader } from '@/ui/screen/CustomHeader';
import { LoadingScreen } from '@/ui/screen/LoadingScreen';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { TryAgain } from '@/ui/screen/TryAgain';
import { getNewCommunicationPreference } from './communicationPreference';
import { type NotificationValues, VelmoraNotificationsForm } from './VelmoraNotificationsForm';

const actions = { fetchVelmoraProfile, updateVelmoraProfile };

/** Lets a member choose how the programme contacts them. */
export function VelmoraNotifications() {
  const { goBack } = useNavigation();
  const { member, status, retry } = useMember();
  const failure = useSelector(getVelmoraError);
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
      <LoadingScreen isLoading={status === 'fetching' || isSaving} mustFinish={isSaving} />
      {status === 'failed' && <TryAgain message={failure ?? defaultErrorMessage} onPress={retry} />}
      {status === 'ready' && <VelmoraNotificationsForm member={member} isSaving={isSaving} onSave={save} />}
    </ScreenLayout>
  );
}

/** Fetches the loyalty profile if the store has none: saving an empty form would clear the real preference. */
function useMember() {
  const member = useSelector(getVelmoraProfile);
  const store = useActions(actions);
  const [status, setStatus] = useState<'fetching' | 'failed' | 'ready'>(member ? 'ready' : 'fetching');
  useEffect(() => {
    if (status !== 'fetching') return undefined;
    const subscription = store.fetchVelmoraProfile().subscribe({
      complete: () => setStatus('ready'),
      error: () => setStatus('failed'),
    });
    return () => subscription.unsubscribe();
  }, [status, store]);
  return { member, status, retry: () => setStatus('fetching') };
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
