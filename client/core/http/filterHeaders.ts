import type { HttpHeaders } from '../../contract/registry/http';

/** The headers that have a value, be it an empty one; the others are not sent. */
export function filterHeaders(headers: HttpHeaders = {}): Record<string, string> {
  return Object.fromEntries(
    Object.entries(headers).filter((header): header is [string, string] => header[1] != null),
  );
}
