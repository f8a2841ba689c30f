import type { HttpHeaders } from '../../contract/registry/http';

/** Returns the headers that have a value, even an empty one. The others are not sent. */
export function filterHeaders(headers: HttpHeaders = {}): Record<string, string> {
  return Object.fromEntries(
    Object.entries(headers).filter((header): header is [string, string] => header[1] != null),
  );
}
