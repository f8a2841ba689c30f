import type { VelmoraSignUpResponse } from '@client/contract/customer/loyalty';
import { mapToVoid } from '@client/core/streams/mapToVoid';
import { firstValueFrom, map, type Observable, of, switchMap } from 'rxjs';
import { APIClient } from '../api/APIClient';
import { logger } from '../api/logger';
import { UserStateRepositoryImpl } from '../api/UserStateRepositoryImpl';
import { actions } from '../store/velmora';
import { createCancellableThunk } from './createCancellableThunk';

export const { cleanVelmoraInfo } = actions;

/** Emits undefined for a non-member. */
export const fetchVelmoraProfile = createCancellableThunk(actions.fetchMemberProfile, () =>
  UserStateRepositoryImpl.readUserProfile().pipe(
    switchMap((user) => (user?.loyaltyNumber ? loadMember() : of(undefined))),
  ),
);

/** Updates only the given fields. */
export const updateVelmoraProfile = createCancellableThunk(actions.updateProfile, (changes) =>
  APIClient.velmora.updateProfile(changes).pipe(map((response) => ({ ...response, ...changes }))),
);

/** Sends the user's phone the code that joining and linking require. */
export const verifyIdentity = createCancellableThunk(actions.verify, (request) =>
  APIClient.velmora.verify(request),
);

/** Joins the programme. */
export const createProfile = createCancellableThunk(actions.createProfile, (request) =>
  signUp(APIClient.velmora.createProfile(request)),
);

/** Links the account to the user's existing membership. */
export const linkProfile = createCancellableThunk(actions.linkProfile, (request) =>
  signUp(APIClient.velmora.linkProfile(request)),
);

const loadMember = () =>
  APIClient.velmora
    .getProfile()
    .pipe(
      switchMap((member) => updateUserProfileLoyaltyNumber(member.loyaltyNumber).pipe(map(() => member))),
    );

const readUserId = () => UserStateRepositoryImpl.readUserProfile().pipe(map((user) => user?.userId));

const signUp = (request$: Observable<VelmoraSignUpResponse>) =>
  readUserId().pipe(
    switchMap((userId) => request$.pipe(switchMap((response) => welcomeMember(response, userId)))),
  );

/** Continues if the caller unsubscribes, because the user is already a member. Only signing out stops it. */
async function welcomeMember(
  response: VelmoraSignUpResponse,
  userId: string | undefined,
): Promise<VelmoraSignUpResponse> {
  const isSameUser = async () => (await firstValueFrom(readUserId())) === userId;
  if (await isSameUser()) await awardVelmoraBonusPoints();
  if (await isSameUser()) await firstValueFrom(updateUserProfileLoyaltyNumber(response.loyaltyNumber));
  return response;
}

/** The new member bonus is awarded at the next login. */
async function awardVelmoraBonusPoints(): Promise<void> {
  try {
    const credentials = await firstValueFrom(UserStateRepositoryImpl.readUserCredentials());
    if (credentials) {
      await firstValueFrom(APIClient.auth.loginRegisteredUser(credentials, { transferUserState: false }));
    } else {
      logger.warn('Velmora: User has not saved his credentials and cannot be logged in');
    }
  } catch (error) {
    logger.error('Velmora: Error logging in user', error);
  }
}

function updateUserProfileLoyaltyNumber(loyaltyNumber: string): Observable<void> {
  return UserStateRepositoryImpl.readUserProfile().pipe(
    switchMap((user) => {
      if (user) return UserStateRepositoryImpl.writeUserProfile({ ...user, loyaltyNumber });
      logger.warn('No velmora profile found. This should not happen');
      return of(undefined);
    }),
    mapToVoid(),
  );
}
