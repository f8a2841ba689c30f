import { decodeBase64 } from './base64';
import { parseJson } from './parseJson';

/**
 * Returns the payload of a JSON Web Token, without verifying its signature. Throws when the token is
 * malformed.
 */
export function readJwt<Payload extends object>(token: string): Payload {
  const payload = parseJson(readPart(token.split('.')[1]));
  if (typeof payload !== 'object' || payload === null) throw new Error('its payload is no record');
  return payload as Payload;
}

function readPart(part: string | undefined): string {
  if (!part) throw new Error('it has no payload');
  try {
    return decodeBase64(part.replaceAll('-', '+').replaceAll('_', '/'));
  } catch {
    // The decoder's own error message may quote the token.
    throw new Error('its payload is not Base64');
  }
}
