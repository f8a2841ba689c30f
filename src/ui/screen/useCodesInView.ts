import { useEffect, useState } from 'react';
import { auditTime, buffer, Subject } from 'rxjs';
import { useStableCallback } from '@/core/streams/useStableCallback';

/** Longer than the gap between two frames of the slowest decoder, which reads six a second. */
const COLLECTION_MS = 200;

/**
 * Returns a listener for a camera that reports each code by itself, and passes on the distinct codes that it saw
 * together. iOS reports every code of a frame. Android reports only the first, so a second code counts there only when
 * the frames disagree.
 */
export function useCodesInView<Code extends { data: string }>(onCodes: (codes: Code[]) => void) {
  const [code$] = useState(() => new Subject<Code>());
  const report = useStableCallback(onCodes);
  useEffect(() => {
    const collecting = code$
      .pipe(buffer(code$.pipe(auditTime(COLLECTION_MS))))
      .subscribe((codes) => report([...new Map(codes.map((code) => [code.data, code])).values()]));
    return () => collecting.unsubscribe();
  }, [code$]);
  return (code: Code) => code$.next(code);
}
