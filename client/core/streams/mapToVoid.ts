import { map, type OperatorFunction } from 'rxjs';

/** Keeps when a stream emits and drops what. */
export function mapToVoid(): OperatorFunction<unknown, void> {
  return map(() => undefined);
}
