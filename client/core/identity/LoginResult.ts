import type { UserProfile } from '../../contract/customer/user';

export interface LoginResult {
  /** The profile of the user who is now logged in. */
  profile: UserProfile;
}
