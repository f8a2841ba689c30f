import { map, type OperatorFunction } from 'rxjs';

/** Maps every value to undefined. */
export function mapToVoid(): OperatorFunction<unknown, void> {
  return map(() => undefined);
}
