import { isEqual } from '@client/core/util/isEqual';

/**
 * For a list or record that screens load again and again. What comes back unchanged keeps its identity, or every screen of
 * the stack would render it anew, and the phone store it again.
 */
export const keepEqual = <Value>(known: Value, loaded: Value): Value =>
  isEqual(known, loaded) ? known : loaded;
