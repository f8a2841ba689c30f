import { type ReactElement, startTransition, useEffect, useState } from 'react';

/** Enough cart lines to fill a tablet's screen. Smaller batches stutter more: each commit lays out the whole list. */
const BATCH = 8;

/**
 * Renders the first of its keyed `rows` at once and adds the others in transitions, which give way to frames and
 * touches. No row is unmounted again.
 */
export function MountGradually({ rows }: { rows: ReactElement[] }) {
  const [count, setCount] = useState(BATCH);
  // From here on there is no limit: a row inserted later would push the last one out, and it would lose its state.
  if (count >= rows.length && count !== Infinity) setCount(Infinity);
  useEffect(() => {
    if (count !== Infinity) startTransition(() => setCount((mounted) => mounted + BATCH));
  }, [count]);
  return rows.slice(0, count);
}
