/** Returns an error's message, if it has one. */
export function getMessage(failure: unknown): string | undefined {
  const message = (failure as Partial<Error> | null | undefined)?.message;
  return typeof message === 'string' ? message : undefined;
}
