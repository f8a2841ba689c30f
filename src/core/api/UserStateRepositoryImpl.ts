import type { UserCredentials, UserProfile } from '@client/contract/customer/user';
import { type IdentityTokens, UserStateRepository } from '@client/core/identity/UserStateRepository';
import { defer, type Observable, tap } from 'rxjs';
import { SecureStorage } from '@/platform/storage/SecureStorage';
import { logger } from './logger';

const TOKENS = 'UserState_IdentityTokens';
const CREDENTIALS = 'UserState_UserCredentials';
const PROFILE = 'UserState_UserProfile';

class SecureUserStateRepository extends UserStateRepository {
  readUserCredentials = () => read<UserCredentials>(CREDENTIALS, ['email', 'password']);
  writeUserCredentials = (credentials: UserCredentials) => write(CREDENTIALS, credentials, 'saving');
  clearUserCredentials = () => clear(CREDENTIALS);

  protected doReadIdentityTokens = () => read<IdentityTokens>(TOKENS, ['token']);
  protected doWriteIdentityTokens = (tokens: IdentityTokens) => write(TOKENS, tokens, 'saving');
  protected doClearIdentityTokens = () => clear(TOKENS);

  protected doReadUserProfile = () => read<UserProfile>(PROFILE, ['userId', 'type']);
  protected doWriteUserProfile = (profile: UserProfile) => write(PROFILE, profile, 'writing');
  protected doClearUserProfile = () => clear(PROFILE);
}

/** A value that lacks a required field counts as absent. */
function read<Value>(key: string, required: (keyof Value)[]): Observable<Value | undefined> {
  return makeDiagnosable(key, 'retrieving', async () => {
    const value = await SecureStorage.getItem<Value>(key);
    return value && required.every((member) => value[member]) ? value : undefined;
  });
}

const write = (key: string, value: unknown, verb: string): Observable<void> =>
  makeDiagnosable(key, verb, () => SecureStorage.setItem(key, value));

const clear = (key: string): Observable<void> =>
  makeDiagnosable(key, 'clearing', () => SecureStorage.removeItem(key));

/** Logs which step failed, but not the error, which may quote stored data. */
const makeDiagnosable = <Value>(key: string, verb: string, step: () => Promise<Value>): Observable<Value> =>
  defer(step).pipe(tap({ error: () => logger.error(`Error while ${verb} ${key}`) }));

/** The current user's identity, kept in the phone's secure storage between runs. */
export const UserStateRepositoryImpl = new SecureUserStateRepository();
