import { useEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { finalize } from 'rxjs';
import { UserStateRepositoryImpl } from '@/core/api/UserStateRepositoryImpl';
import { useUserProfile } from '@/core/api/useUserProfile';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { useFlag } from '@/core/flags/useFlag';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { useActions } from '@/core/store/useActions';
import { getVelmoraProfile } from '@/core/store/velmora';
import { ignoreLoggedError } from '@/core/streams/ignoreLoggedError';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { useTask } from '@/core/streams/useTask';
import { updateAppLifecycleId } from '@/core/thunks/appLifecycleActions';
import { getUserProfile, logout, updateUserProfile } from '@/core/thunks/identityActions';
import { ToastService } from '@/core/toasts/ToastService';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { Icon } from '@/ui/controls/Icon';
import { Touchable } from '@/ui/controls/Touchable';
import { Divider } from '@/ui/display/Divider';
import { SubmitButton } from '@/ui/forms/SubmitButton';
import { type Form, useForm } from '@/ui/forms/useForm';
import { PowerIcon } from '@/ui/icons/accountIcons';
import { Loading } from '@/ui/screen/Loading';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { useScreenFocusEffect } from '@/ui/screen/useScreenFocusEffect';
import { identityStyles } from '../signIn/identityStyles';
import { CommunicationPreferences } from './CommunicationPreferences';
import { DeleteProfileButton } from './DeleteProfileButton';
import { ProfileFields } from './ProfileFields';
import { rowStyles } from './profileStyles';
import { buildFormData, type PreferenceName, type ProfileValues } from './profileValues';
import { UserProfileHeader } from './UserProfileHeader';
import { usePushPreference } from './usePushPreference';

const actions = { getUserProfile, updateUserProfile, logout, updateAppLifecycleId };
const focus = { order: ['firstName', 'lastName', 'phone'] } as const;

/** The screen of the user's name, phone and preferences, which also signs them out. */
export function AccountUserProfile() {
  const store = useActions(actions);
  const profile = useUserProfile();
  const storedValues = useMemo(() => buildFormData(profile), [profile]);
  const { form, useField, value, updateForm, onSubmit, wasChanged } = useForm(storedValues, focus);
  const [savePreference, isSavingPreference] = useSavePreference(updateForm);
  // The form follows the stored profile, except for what the user has entered. While switches are saved one after the
  // other, the profile is behind them.
  const followed = useRef(storedValues);
  const followStored = useStableCallback(() => {
    if (isSavingPreference || followed.current === storedValues) return;
    const values: Record<string, unknown> = value();
    const before: Record<string, unknown> = followed.current;
    followed.current = storedValues;
    const isUntouched = ([name]: [string, unknown]) => values[name] === before[name];
    updateForm(Object.fromEntries(Object.entries(storedValues).filter(isUntouched)));
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: whenever they change
  useEffect(followStored, [storedValues, isSavingPreference]);
  const push = usePushPreference();
  const offers = useOfferedPreferences();
  const [run, isSaving] = useTask();
  const [isSigningOut, setIsSigningOut] = useState(false);

  useScreenFocusEffect(() => {
    const reload = store.getUserProfile().subscribe({ error: ignoreLoggedError });
    return () => reload.unsubscribe();
  });

  const save = (values: ProfileValues) =>
    run(() => store.updateUserProfile(values), {
      complete: () => {
        ToastService.showInformativeToast('Profile updated');
        NavigationService.navigate(Routes.Home());
      },
      error: ToastService.showErrorToast,
    });

  // Not a task: the guard unmounts this screen halfway through.
  const signOut = () => {
    setIsSigningOut(true);
    store
      .logout()
      .pipe(finalize(() => store.updateAppLifecycleId()))
      .subscribe({ error: ignoreLoggedError });
  };

  const message = isSigningOut ? 'Signing out...' : isSaving ? 'Saving changes...' : '';
  return (
    <Loading
      isLoading={push.isLoading || !!message}
      message={message}
      mustFinish={!!message}
      style={identityStyles.page}
    >
      <ScreenLayout
        withScrollView
        header={<UserProfileHeader />}
        footer={
          <SubmitButton
            disabled={!wasChanged || !form.isValid || isSavingPreference}
            handleSubmit={() => onSubmit(save)}
          >
            Save
          </SubmitButton>
        }
      >
        <ProfileFields email={profile?.email} useField={useField} />
        <Divider />
        <CommunicationPreferences useField={useField} onChange={savePreference} push={push} offers={offers} />
        <DeleteProfileButton />
        <Divider />
        <Touchable onPress={signOut} style={[rowStyles.row, styles.signOut]}>
          <Icon Image={PowerIcon} imageSize={scale(18)} />
          <ScaledText style={rowStyles.title}>Sign Out</ScaledText>
        </Touchable>
      </ScreenLayout>
    </Loading>
  );
}

function useOfferedPreferences() {
  const isMember = !!useSelector(getVelmoraProfile);
  return {
    texts: useFlag(LaunchDarklyFlags.EnableReceiveTextNotifications, false),
    push: useFlag(LaunchDarklyFlags.EnablePushNotificationsPermissions, false),
    velmora: useFlag<boolean>(LaunchDarklyFlags.EnableVelmoraNotifications, false) && isMember,
  };
}

/**
 * Saves a switch immediately. A user must never believe they opted out when they did not, so a failure is told even
 * after the screen has closed. After the last response the switches show the stored values, in case of a failure or a
 * profile reload in between.
 */
function useSavePreference(updateForm: Form<ProfileValues>['updateForm']) {
  const store = useActions(actions);
  const running = useRef(0);
  const [isSaving, setIsSaving] = useState(false);
  const end = () => {
    if (--running.current > 0) return;
    const { receiveEmailPreference, receiveSMSPreference } = buildFormData(
      UserStateRepositoryImpl.userProfile$.value,
    );
    updateForm({ receiveEmailPreference, receiveSMSPreference });
    setIsSaving(false);
  };
  const save = (name: PreferenceName, isOn: boolean) => {
    running.current++;
    setIsSaving(true);
    store
      .updateUserProfile({ [name]: isOn })
      .pipe(finalize(end))
      .subscribe({ error: ToastService.showErrorToast });
  };
  return [save, isSaving] as const;
}

const styles = StyleSheet.create({ signOut: { justifyContent: 'flex-start', gap: scale(12) } });
