import { useState } from 'react';

/** What was loaded last, also while the next load runs: a section that went and came back would move those below it. */
export function useLastLoaded<Value>(data: Value | undefined, isLoading: boolean): Value | undefined {
  const [last, setLast] = useState(data);
  if (!isLoading && data !== last) setLast(data);
  return isLoading ? last : data;
}
