/**
 * Estimates the JSON size of plain data in bytes. It only reads the length of strings, so long ones cost
 * nothing.
 */
export function sizeOf(value: unknown): number {
  if (typeof value === 'string') return value.length;
  if (typeof value !== 'object' || value === null) return 8;
  return Object.entries(value).reduce((size, [key, field]) => size + key.length + sizeOf(field), 0);
}
