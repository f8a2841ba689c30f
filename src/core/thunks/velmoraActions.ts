import type { VelmoraSignUpResponse } from '@client/contract/customer/loyalty';
import { mapToVoid } from '@client/core/streams/mapToVoid';
import { catchError, map, type Observable, of, switchMap } from 'rxjs';
import { APIClient } from '../api/APIClient';
import { logger } from '../api/logger';
import { UserStateRepositoryImpl } from '../api/UserStateRepositoryImpl';
import { actions } from '../store/velmora';
import { createServerRecord } from '../streams/createServerRecord';
import { createCancellableThunk, createChangeThunk } from './createCancellableThunk';

export const { cleanVelmoraInfo } = actions;

const memberProfile = createServerRecord(() => APIClient.velmora.getProfile());

/** Emits undefined for a non-member. */
export const fetchVelmoraProfile = createCancellableThunk(actions.fetchMemberProfile, () =>
  UserStateRepositoryImpl.readUserProfile().pipe(
    switchMap((user) => (user?.loyaltyNumber ? loadMember() : of(undefined))),
  ),
);

/** Updates only the given fields. */
export const updateVelmoraProfile = createChangeThunk(actions.updateProfile, (changes) =>
  memberProfile
    .change(APIClient.velmora.updateProfile(changes))
    .pipe(map((response) => ({ ...response, ...changes }))),
);

/** Sends the user's phone the code that joining and linking require. */
export const verifyIdentity = createChangeThunk(actions.verify, (request) =>
  APIClient.velmora.verify(request),
);

/** Joins the programme. */
export const createProfile = createChangeThunk(actions.createProfile, (request) =>
  signUp(APIClient.velmora.createProfile(request)),
);

/** Links the account to the user's existing membership. */
export const linkProfile = createChangeThunk(actions.linkProfile, (request) =>
  signUp(APIClient.velmora.linkProfile(request)),
);

const loadMember = () =>
  memberProfile
    .read()
    .pipe(
      switchMap((member) => updateUserProfileLoyaltyNumber(member.loyaltyNumber).pipe(map(() => member))),
    );

const signUp = (request$: Observable<VelmoraSignUpResponse>) =>
  request$.pipe(
    switchMap((response) =>
      awardVelmoraBonusPoints().pipe(
        switchMap(() => updateUserProfileLoyaltyNumber(response.loyaltyNumber)),
        map(() => response),
      ),
    ),
  );

/** The new member bonus is awarded at the next login. */
const awardVelmoraBonusPoints = (): Observable<unknown> =>
  UserStateRepositoryImpl.readUserCredentials().pipe(
    switchMap((credentials) => {
      if (credentials) return APIClient.auth.loginRegisteredUser(credentials, { transferUserState: false });
      logger.warn('Velmora: User has not saved his credentials and cannot be logged in');
      return of(undefined);
    }),
    catchError((error) => {
      logger.error('Velmora: Error logging in user', error);
      return of(undefined);
    }),
  );

function updateUserProfileLoyaltyNumber(loyaltyNumber: string): Observable<void> {
  return UserStateRepositoryImpl.readUserProfile().pipe(
    switchMap((user) => {
      if (user) return APIClient.auth.keepUserProfile({ ...user, loyaltyNumber });
      logger.warn('No velmora profile found. This should not happen');
      return of(undefined);
    }),
    mapToVoid(),
  );
}
