/** Joins path parts to a base with single slashes, skipping empty and undefined parts. */
export function urlJoin(base: string, ...parts: (string | undefined)[]): string {
  const segments = parts.flatMap((part) => part?.split('/') ?? []).filter((segment) => segment !== '');
  return [base, ...segments].join('/');
}
