import { map, type Observable } from 'rxjs';
import type { AddressesChangeResponse, AddressInput } from '../../contract/customer/address';
import type { RequestUnlockAccountResponse, UnlockAccountRequest } from '../../contract/customer/password';
import type {
  ChallengeVerifyRequestCredentials,
  ChangeUserPasswordRequest,
  CheckUserExistenceResponse,
  CreateNewPasswordRequest,
  DecodeResetKeyResponse,
  PushNotificationPreference,
  RequestPasswordResetStatusResponse,
  ResetPasswordByKeyRequest,
  UpdateUserProfileRequest,
  UserProfile,
} from '../../contract/customer/user';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import { mapToVoid } from '../../core/streams/mapToVoid';
import { optionallySharedRequest } from '../../core/streams/optionallySharedRequest';
import { ServiceApi } from '../ServiceApi';

type SharedOperation = 'getUserProfile' | 'getPushNotificationPreference';

/**
 * The user's account, apart from logging in: profile, passwords, unlocking, push preference. All operations
 * are bound fields, so a screen can receive one as a callback.
 */
export class UserService {
  readonly getUserProfile: () => Observable<UserProfile>;
  readonly getPushNotificationPreference: () => Observable<PushNotificationPreference>;
  private readonly api: ServiceApi;

  constructor(auth: AuthInterface, sharedRequests: Partial<Record<SharedOperation, boolean>> = {}) {
    this.api = new ServiceApi(auth, { authentication: 'not-required', pricingState: 'not-required' });
    const get = <Body>(operation: SharedOperation, url: string) =>
      optionallySharedRequest(sharedRequests[operation], () =>
        this.api.get<Body>(url, undefined, { authentication: 'required' }),
      );
    this.getUserProfile = get('getUserProfile', '/user');
    this.getPushNotificationPreference = get(
      'getPushNotificationPreference',
      '/user/notificationPreference/push',
    );
  }

  /** Whether the e-mail address has an account. */
  readonly checkUserExistence = (email: string) =>
    this.api
      .post<CheckUserExistenceResponse>('/user/checkExistence', { email })
      .pipe(map(({ isRegistered }) => isRegistered));

  /** A phone number in the response means that the password can be reset with a code sent to it. */
  readonly requestPasswordResetStatus = (data: ChallengeVerifyRequestCredentials) =>
    this.api.post<RequestPasswordResetStatusResponse>('/user/passwordResetStatus', data);

  readonly updateUserProfilePartial = (data: UpdateUserProfileRequest) =>
    this.api.patch<UserProfile>('/user', data, { authentication: 'required' });

  readonly updateUserProfileAddress = (data: AddressInput) =>
    this.api.put<AddressesChangeResponse>('/user/defaultAddress', data, { authentication: 'required' });

  readonly changeUserPassword = (data: ChangeUserPasswordRequest) =>
    this.api
      .put('/user/password/change', data, { authentication: 'required', expectJson: false })
      .pipe(mapToVoid());

  /** Call this on the client that was logged in with a verification code. */
  readonly resetPasswordByCode = (data: CreateNewPasswordRequest & { email?: string }) =>
    this.api
      .put('/user/passwordReset/code', data, { authentication: 'required', expectJson: false })
      .pipe(mapToVoid());

  /** Requests an e-mail with a password reset link. */
  readonly requestPasswordReset = (email: string) =>
    this.api.post('/user/password/requestReset', { email }, { expectJson: false });

  readonly resetPasswordByEmail = ({ email, resetKey, logonPassword }: ResetPasswordByKeyRequest) =>
    this.api.put('/user/passwordReset/key', { email, resetKey, logonPassword }, { expectJson: false });

  readonly decodeResetKey = (resetKey: string) =>
    this.api.post<DecodeResetKeyResponse>('/user/passwordResetKey/decode', { resetKey });

  /** Requests a code for the phone of a locked account. */
  readonly requestUnlock = (logonId: string) =>
    this.api.post<RequestUnlockAccountResponse>('/requestUnlock', { logonId });

  readonly unlock = (data: UnlockAccountRequest) => this.api.post('/unlock', data, { expectJson: false });

  readonly setPushNotificationPreference = (shouldReceivePushNotifications: boolean) =>
    this.api.put<PushNotificationPreference>(
      '/user/notificationPreference/push',
      { shouldReceivePushNotifications },
      { authentication: 'required' },
    );
}
