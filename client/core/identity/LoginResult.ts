import type { UserProfile } from '../../contract/customer/user';

export interface LoginResult {
  /** Of the user who is now logged in. */
  profile: UserProfile;
}
