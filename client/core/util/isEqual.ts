/** Deep equality for plain data. An undefined field counts as absent, as it does in JSON. */
export function isEqual(left: unknown, right: unknown): boolean {
  if (Object.is(left, right)) return true;
  // Dates have no keys to compare.
  if (left instanceof Date || right instanceof Date)
    return left instanceof Date && right instanceof Date && Object.is(left.getTime(), right.getTime());
  if (!isObject(left) || !isObject(right) || Array.isArray(left) !== Array.isArray(right)) return false;
  const keys = new Set([...Object.keys(left), ...Object.keys(right)]);
  return [...keys].every((key) => isEqual(left[key], right[key]));
}

function isObject(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null;
}
