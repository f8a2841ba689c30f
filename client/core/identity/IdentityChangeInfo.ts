import { UserType } from '../../contract/customer/userEnums';

/** Why the client logged the user out automatically. */
export interface IdentityChangeReason {
  /** In order: the stored password has expired; the stored credentials were rejected; none were stored. */
  type: 'expired password' | 'invalid credentials' | 'expired session';
}

export interface IdentityChangeInfo {
  userId: string;
  userType: UserType;
  /** Whether the client replaced a rejected token automatically. */
  isReAuthentication: boolean;
  /** Only when a re-authentication ended as a guest. */
  reasonToChangeIdentity?: IdentityChangeReason;
}

/** Whether both are the same guest: one whose session has expired gets another id. */
export const isRenewedGuest = (before?: IdentityChangeInfo, after?: IdentityChangeInfo): boolean =>
  !!after?.isReAuthentication && [before, after].every((user) => user?.userType === UserType.GUEST);
