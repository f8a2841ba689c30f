import type { UserProfile } from '@client/contract/customer/user';
import { UserType } from '@client/contract/customer/userEnums';
import { maskValues, PIPELINE_KEYS_TO_MASK } from '@client/core/http/LogFormatter';
import type { IdentityChangeInfo } from '@client/core/identity/IdentityChangeInfo';
import type { LoginResult } from '@client/core/identity/LoginResult';
import { mapToVoid } from '@client/core/streams/mapToVoid';
import { catchError, defer, type Observable, of, Subscription, tap } from 'rxjs';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { PerformanceTracker } from '@/core/api/PerformanceTracker';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { LaunchDarklyService } from '@/core/flags/LaunchDarklyService';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { PushAnalyticsService } from '@/core/push/PushAnalyticsService';
import { PushNotificationsService } from '@/core/push/PushNotificationsService';
import { cleanUserLocalStorage } from '@/core/store/cleanUserLocalStorage';
import { actions } from '@/core/store/identity';
import type { AppAction } from '@/core/store/RootState';
import { generateTrackingId } from '@/core/store/recommendations';
import { StateStoreHolder } from '@/core/store/StateStoreHolder';
import { UserService } from '@/core/thunks/UserService';
import { ToastService } from '@/core/toasts/ToastService';
import { endWebSessions } from '@/platform/system/endWebSessions';
import { DiagnosticService } from './DiagnosticService';
import { SavedForLaterMigrationService } from './SavedForLaterMigrationService';
import { unsubscribeSafely } from './unsubscribeSafely';

const dispatch = (action: AppAction) => StateStoreHolder.store?.dispatch(action);

/** The log names orders too, and an e-mail address and a last name open them. */
const forLog = (profile: UserProfile | undefined) => maskValues(profile, PIPELINE_KEYS_TO_MASK);

/** Prepares the app for each new user, and explains why when the system has signed them out. */
class IdentityServiceImpl {
  private identityChanges: Subscription | undefined;
  private reauthentications: Subscription | undefined;
  /** Who was replaced last. The first request of a start can end a session before its user has been published. */
  private replacedUser: UserProfile | undefined;

  /** On subscription, emits the remembered user, or else a new guest. */
  init(): Observable<LoginResult> {
    const login$ = APIClient.auth.initIdentity(this.onBeforeIdentityChangeCallback);
    this.observeIdentityChange();
    this.observeReauthenticationInProgress();
    return login$;
  }

  /** Errors in here never block the identity change. */
  readonly onBeforeIdentityChangeCallback = (
    oldUserProfile: UserProfile | undefined,
    newUserProfile: UserProfile,
  ): Observable<void> =>
    defer(() => {
      this.replacedUser = oldUserProfile;
      this.prepareFor(newUserProfile, oldUserProfile);
      return of(undefined);
    });

  configureNewRelic(oldUserProfile: UserProfile | undefined, newUserProfile: UserProfile): Observable<void> {
    const { userId, type: userType } = newUserProfile;
    return logger.setUserInfo({ userId, userType }).pipe(
      tap(() =>
        logger.info('NewRelicLogger reconfigured after identity change', {
          oldUserProfile: forLog(oldUserProfile),
          newUserProfile: forLog(newUserProfile),
        }),
      ),
      catchError((error) => {
        const message = 'Failed to configure NewRelic service with the specified identity';
        logger.warn(message, error, { newUserProfile: forLog(newUserProfile) });
        return of(undefined);
      }),
      mapToVoid(),
    );
  }

  cleanUpLocalState(): void {
    dispatch(cleanUserLocalStorage());
  }

  private prepareFor(newUserProfile: UserProfile, oldUserProfile: UserProfile | undefined): void {
    const { userId, type } = newUserProfile;
    if (oldUserProfile?.userId === userId && oldUserProfile.type === type) return;

    logger.info(`Set user ${type}-${userId}`);
    if (oldUserProfile) endWebSessions();
    DiagnosticService.setUser({ userId, type });
    PerformanceTracker.executeAndTrack('onBeforeIdentityChangeCallback#configureNewRelic', () =>
      this.configureNewRelic(oldUserProfile, newUserProfile).subscribe(),
    );
    LaunchDarklyService.configure(newUserProfile).catch((error) => {
      const message = 'Failed to configure LaunchDarklyService service with the specified identity';
      logger.warn(message, error, { newUserProfile: forLog(newUserProfile) });
    });
    try {
      AnalyticsService.setFirebaseCommonData(newUserProfile);
    } catch (error) {
      logger.warn('Failed to set Firebase analytics common data', error, {
        newUserProfile: forLog(newUserProfile),
      });
    }
    void this.configurePush(newUserProfile);

    // A guest's data is kept when the app restarts with the same guest.
    if (oldUserProfile || UserService.isRegistered(newUserProfile)) this.cleanUpLocalState();
    dispatch(generateTrackingId());
  }

  private async configurePush(profile: UserProfile): Promise<void> {
    try {
      const flag = LaunchDarklyFlags.EnablePushNotificationsPermissions;
      if (!(await LaunchDarklyService.retrieveFlag(flag, false))) return;
      PushNotificationsService.setContactKey(profile.userId);
      // Not awaited: until the attributes are sent, the contact may carry those of the user before.
      void PushNotificationsService.retrieveAndSyncUserPushPreference();
      PushAnalyticsService.updateSFMCAttributesOnLogin(profile);
    } catch (error) {
      logger.warn('Failed to set MarketingCloudSDK contact key', error);
    }
  }

  private observeIdentityChange(): void {
    this.unsubscribe(this.identityChanges);
    const subscription = new Subscription();
    this.identityChanges = subscription;
    const onEnd = (message: string, ...details: unknown[]) => {
      logger.error(message, ...details);
      ToastService.showErrorToast(message);
    };
    subscription.add(
      APIClient.auth.identityDiff$.subscribe({
        next: ([previous, current]) => {
          if (!current) return;
          if (current.userType === UserType.REGISTERED && previous?.userId !== current.userId) {
            subscription.add(SavedForLaterMigrationService.migrateSavedForLater(current.userId).subscribe());
          }
          const previousType = previous?.userType ?? this.replacedUser?.type;
          this.signalExceptionalIdentityChangeIfHappened(previousType, current);
        },
        error: (error) => onEnd('Got error from identityDiff$. This should not happen', error),
        complete: () => onEnd('identityDiff$ completed. This should not happen'),
      }),
    );
  }

  /** Handles a registered user who became a guest without signing out. */
  private signalExceptionalIdentityChangeIfHappened(
    previousType: UserType | undefined,
    { userType, isReAuthentication, reasonToChangeIdentity }: IdentityChangeInfo,
  ): void {
    const wasSignedOut = previousType === UserType.REGISTERED && userType === UserType.GUEST;
    if (!wasSignedOut || !isReAuthentication) return;

    if (reasonToChangeIdentity?.type === 'expired password') {
      dispatch(actions.setIsUserPasswordExpired(true));
      return;
    }
    const message =
      reasonToChangeIdentity?.type === 'invalid credentials'
        ? "Sorry, we couldn't log you in automatically."
        : 'You have been logged out due to inactivity.';
    // During the start there is no screen yet, and the splash would hide the message.
    NavigationService.whenReady$.subscribe(() => {
      ToastService.showInformativeToast(message, { delay: 1500 });
      NavigationService.navigate(Routes.Login({}));
    });
  }

  private observeReauthenticationInProgress(): void {
    this.unsubscribe(this.reauthentications);
    this.reauthentications = APIClient.auth.reauthenticationInProgress$.subscribe({
      next: (isInProgress) => dispatch(actions.setReauthenticationSpinner(isInProgress)),
      error: (error) => {
        const message = 'Got error during reauthentication. This should not happen.';
        logger.error(message, error);
        ToastService.showErrorToast(message);
      },
      complete: () => ToastService.showErrorToast('Reauthentication completed. This should not happen.'),
    });
  }

  private unsubscribe(subscription: Subscription | undefined): void {
    unsubscribeSafely(subscription, 'IdentityService');
  }
}

export const IdentityService = new IdentityServiceImpl();
