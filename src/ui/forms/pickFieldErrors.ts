/** The server's messages on single fields, as its errors hold them. */
export type FieldErrors = { [name: string]: { message: string } };

/**
 * The server's messages for the given fields, or undefined if it has none for them. A message on a field that the user
 * can't see would make the form invalid without saying why.
 */
export function pickFieldErrors(
  { data }: { data?: unknown },
  names: readonly string[],
): FieldErrors | undefined {
  const errors = (data as { errors?: FieldErrors } | undefined)?.errors ?? {};
  const picked = Object.entries(errors).filter(([name]) => names.includes(name));
  return picked.length > 0 ? Object.fromEntries(picked) : undefined;
}
