import type { UserType } from '../../contract/customer/userEnums';

/** Why the client has logged the user out by itself. */
export interface IdentityChangeReason {
  /** The remembered password has expired; the remembered credentials were refused; none were remembered. */
  type: 'expired password' | 'invalid credentials' | 'expired session';
}

export interface IdentityChangeInfo {
  userId: string;
  userType: UserType;
  /** The client replaced a refused token by itself; nobody asked for it. */
  isReAuthentication: boolean;
  /** Only when a re-authentication ended as a guest. */
  reasonToChangeIdentity?: IdentityChangeReason;
}
