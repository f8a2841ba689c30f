/** What a failure says of itself, if anything. */
export function getMessage(failure: unknown): string | undefined {
  const message = (failure as Partial<Error> | null | undefined)?.message;
  return typeof message === 'string' ? message : undefined;
}
