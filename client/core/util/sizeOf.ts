/** Roughly the bytes that plain data takes as JSON; never reads a text itself, so that long ones cost nothing. */
export function sizeOf(value: unknown): number {
  if (typeof value === 'string') return value.length;
  if (typeof value !== 'object' || value === null) return 8;
  return Object.entries(value).reduce((size, [key, field]) => size + key.length + sizeOf(field), 0);
}
