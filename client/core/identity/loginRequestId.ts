import { md5 } from '../util/md5';
import { uuid } from '../util/uuid';

// The id of a login request lets the server recognise the credentials it was made for without holding them.

interface LoginCredentials {
  /** The logon id as sent, in lower case. */
  username: string;
  password: string;
}

/** Generates a different id on each call. */
export function generateRequestId(credentials: LoginCredentials): string | undefined {
  return buildRequestId(credentials, uuid().split('-')[2]);
}

/** Whether the id was generated for these credentials. */
export function compareRequestIds({
  receivedRequestId,
  ...credentials
}: LoginCredentials & { receivedRequestId: string }): boolean {
  const requestId = buildRequestId(credentials, receivedRequestId.split('-')[2]);
  return requestId !== undefined && requestId === receivedRequestId;
}

function buildRequestId({ username, password }: LoginCredentials, salt: string | undefined) {
  if (!salt) return undefined;
  const digest = md5(`${username}:${password}:${salt}`);
  const reducedDigest = digest.replace(/^.{24}/, (start) => start.replace(/(.)./g, '$1'));
  return `sdk-${reducedDigest}-${salt}---`;
}
