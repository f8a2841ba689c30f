import { firstValueFrom } from 'rxjs';
import { createMigration, unchanged } from './createMigration';

export const currentIdentityVersion = 3;

/** Loaded lazily: few phones still need this migration. */
const loadRepository = async () =>
  (await import('../../api/UserStateRepositoryImpl')).UserStateRepositoryImpl;

/** The identity has moved from the store to the user-state repository. */
export const identityMigration = createMigration(
  {
    1: unchanged,
    2: async ({ identity, userCredentials, ...state }) => {
      const repository = await loadRepository();
      // A user who chose not to be remembered has no stored credentials.
      if (userCredentials) await firstValueFrom(repository.writeUserCredentials(userCredentials));
      await firstValueFrom(repository.writeIdentityTokens({ token: identity.orvToken }));
      return { ...state, userProfile: identity.profile };
    },
    3: async ({ userProfile, ...state }) => {
      const repository = await loadRepository();
      await firstValueFrom(repository.writeUserProfile(userProfile));
      return state;
    },
  },
  'identity',
);
