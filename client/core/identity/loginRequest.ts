import type { LoginRequest, UserCredentials } from '../../contract/customer/user';
import { generateRequestId } from './loginRequestId';

/** Throws when a value is missing. */
export function toLoginRequest({ email, password }: UserCredentials): LoginRequest {
  if (!email || !password) throw new Error('Values of email and password should be non-empty');
  return { mode: 'user', logonId: email.toLowerCase(), logonPassword: password };
}

/** Returns the id by which the server recognises the credentials. A guest has none. */
export function getAuthRequestId(request: LoginRequest): string | undefined {
  return request.mode === 'user'
    ? generateRequestId({ username: request.logonId, password: request.logonPassword })
    : undefined;
}
