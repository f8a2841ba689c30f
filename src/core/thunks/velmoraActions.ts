import type { VelmoraSignUpResponse } from '@client/contract/customer/loyalty';
import { mapToVoid } from '@client/core/streams/mapToVoid';
import { firstValueFrom, map, type Observable, of, switchMap } from 'rxjs';
import { APIClient } from '../api/APIClient';
import { logger } from '../api/logger';
import { UserStateRepositoryImpl } from '../api/UserStateRepositoryImpl';
import { actions } from '../store/velmora';
import { createCancellableThunk } from './createCancellableThunk';

export const { cleanVelmoraInfo } = actions;

/** Gives undefined for a user who is no member. */
export const fetchVelmoraProfile = createCancellableThunk(actions.fetchMemberProfile, () =>
  UserStateRepositoryImpl.readUserProfile().pipe(
    switchMap((user) => (user?.loyaltyNumber ? loadMember() : of(undefined))),
  ),
);

/** Changes what is given and leaves the rest. */
export const updateVelmoraProfile = createCancellableThunk(actions.updateProfile, (changes) =>
  APIClient.velmora.updateProfile(changes).pipe(map((answer) => ({ ...answer, ...changes }))),
);

/** Has a code sent to the user's phone, which joining and linking ask for. */
export const verifyIdentity = createCancellableThunk(actions.verify, (request) =>
  APIClient.velmora.verify(request),
);

/** Joins the programme. */
export const createProfile = createCancellableThunk(actions.createProfile, (request) =>
  signUp(APIClient.velmora.createProfile(request)),
);

/** Links the account with a membership that the user has already. */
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
    switchMap((userId) => request$.pipe(switchMap((answer) => welcomeMember(answer, userId)))),
  );

/** Goes on when the caller leaves, because the user is a member by now. Only signing out stops it. */
async function welcomeMember(
  answer: VelmoraSignUpResponse,
  userId: string | undefined,
): Promise<VelmoraSignUpResponse> {
  const isSameUser = async () => (await firstValueFrom(readUserId())) === userId;
  if (await isSameUser()) await awardVelmoraBonusPoints();
  if (await isSameUser()) await firstValueFrom(updateUserProfileLoyaltyNumber(answer.loyaltyNumber));
  return answer;
}

/** The bonus for new members comes with their next login. */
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
