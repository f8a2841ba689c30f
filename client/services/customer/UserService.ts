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
import type { HttpConfig } from '../../contract/registry/http';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import { mapToVoid } from '../../core/streams/mapToVoid';
import { optionallySharedRequest } from '../../core/streams/optionallySharedRequest';
import { requestBody } from '../requestBody';

type SharedOperation = 'getUserProfile' | 'getPushNotificationPreference';

/**
 * The user's account, apart from logging in: profile, passwords, unlocking, push preference. All operations
 * are bound fields, so a screen can receive one as a callback.
 */
export class UserService {
  readonly getUserProfile: () => Observable<UserProfile>;
  readonly getPushNotificationPreference: () => Observable<PushNotificationPreference>;

  constructor(
    private readonly auth: AuthInterface,
    sharedRequests: Partial<Record<SharedOperation, boolean>> = {},
  ) {
    const get = <Body>(operation: SharedOperation, url: string) =>
      optionallySharedRequest(sharedRequests[operation], () =>
        this.send<Body>('required', { method: 'GET', url }),
      );
    this.getUserProfile = get('getUserProfile', '/user');
    this.getPushNotificationPreference = get(
      'getPushNotificationPreference',
      '/user/notificationPreference/push',
    );
  }

  /** Whether the e-mail address has an account. */
  readonly checkUserExistence = (email: string) =>
    this.send<CheckUserExistenceResponse>('not-required', {
      method: 'POST',
      url: '/user/checkExistence',
      data: { email },
    }).pipe(map(({ isRegistered }) => isRegistered));

  /** A phone number in the response means that the password can be reset with a code sent to it. */
  readonly requestPasswordResetStatus = (data: ChallengeVerifyRequestCredentials) =>
    this.send<RequestPasswordResetStatusResponse>('not-required', {
      method: 'POST',
      url: '/user/passwordResetStatus',
      data,
    });

  readonly updateUserProfilePartial = (data: UpdateUserProfileRequest) =>
    this.send<UserProfile>('required', { method: 'PATCH', url: '/user', data });

  readonly updateUserProfileAddress = (data: AddressInput) =>
    this.send<AddressesChangeResponse>('required', { method: 'PUT', url: '/user/defaultAddress', data });

  readonly changeUserPassword = (data: ChangeUserPasswordRequest) =>
    this.send('required', {
      method: 'PUT',
      url: '/user/password/change',
      data,
      expectJson: false,
    }).pipe(mapToVoid());

  /** Call this on the client that was logged in with a verification code. */
  readonly resetPasswordByCode = (data: CreateNewPasswordRequest & { email?: string }) =>
    this.send('required', {
      method: 'PUT',
      url: '/user/passwordReset/code',
      data,
      expectJson: false,
    }).pipe(mapToVoid());

  /** Requests an e-mail with a password reset link. */
  readonly requestPasswordReset = (email: string) =>
    this.send('not-required', {
      method: 'POST',
      url: '/user/password/requestReset',
      data: { email },
      expectJson: false,
    });

  readonly resetPasswordByEmail = ({ email, resetKey, logonPassword }: ResetPasswordByKeyRequest) =>
    this.send('not-required', {
      method: 'PUT',
      url: '/user/passwordReset/key',
      data: { email, resetKey, logonPassword },
      expectJson: false,
    });

  readonly decodeResetKey = (resetKey: string) =>
    this.send<DecodeResetKeyResponse>('not-required', {
      method: 'POST',
      url: '/user/passwordResetKey/decode',
      data: { resetKey },
    });

  /** Requests a code for the phone of a locked account. */
  readonly requestUnlock = (logonId: string) =>
    this.send<RequestUnlockAccountResponse>('not-required', {
      method: 'POST',
      url: '/requestUnlock',
      data: { logonId },
    });

  readonly unlock = (data: UnlockAccountRequest) =>
    this.send('not-required', { method: 'POST', url: '/unlock', data, expectJson: false });

  readonly setPushNotificationPreference = (shouldReceivePushNotifications: boolean) =>
    this.send<PushNotificationPreference>('required', {
      method: 'PUT',
      url: '/user/notificationPreference/push',
      data: { shouldReceivePushNotifications },
    });

  private send<Body>(authentication: 'required' | 'not-required', request: HttpConfig) {
    return requestBody<Body>(this.auth, () => request, { authentication, pricingState: 'not-required' });
  }
}
