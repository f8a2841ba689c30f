/** Puts parts of a path behind a base, with one slash between them; empty and absent parts leave no trace. */
export function urlJoin(base: string, ...parts: (string | undefined)[]): string {
  const segments = parts.flatMap((part) => part?.split('/') ?? []).filter((segment) => segment !== '');
  return [base, ...segments].join('/');
}
