import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { logger } from '@/core/api/logger';
import { useActions } from '@/core/store/useActions';
import { getVelmoraError, getVelmoraProfile } from '@/core/store/velmora';
import { useTask } from '@/core/streams/useTask';
import { defaultErrorMessage } from '@/core/texts/extractErrorMessage';
import { fetchVelmoraProfile, updateVelmoraProfile } from '@/core/thunks/velmoraActions';
import { ToastService } from '@/core/toasts/ToastService';
import { ErrorPlaceholder } from '@/ui/base/ErrorPlaceholder';
import { scale } from '@/ui/base/scale';
import { ActionButton } from '@/ui/controls/ActionButton';
import { HeaderButton } from '@/ui/controls/HeaderButton';
import { commonStyles } from '@/ui/display/commonStyles';
import { CustomHeader } from '@/ui/screen/CustomHeader';
import { LoadingScreen } from '@/ui/screen/LoadingScreen';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { getNewCommunicationPreference } from './communicationPreference';
import { flowStyles } from './flowStyles';
import { type NotificationValues, VelmoraNotificationsForm } from './VelmoraNotificationsForm';

const actions = { fetchVelmoraProfile, updateVelmoraProfile };

/** Lets a member choose how the programme contacts them. */
export function VelmoraNotifications() {
  const { goBack } = useNavigation();
  const { member, status, retry } = useMember();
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
      {status === 'failed' && <MissingPreferences onRetry={retry} />}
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

function MissingPreferences({ onRetry }: { onRetry: () => void }) {
  const errorMessage = useSelector(getVelmoraError) ?? defaultErrorMessage;
  return (
    <View style={flowStyles.content}>
      <ErrorPlaceholder errorMessage={errorMessage} style={flowStyles.error} />
      <ActionButton fullWidth onPress={onRetry}>
        Try Again
      </ActionButton>
    </View>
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
