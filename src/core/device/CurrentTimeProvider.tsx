import dayjs from 'dayjs';
import { createContext, type PropsWithChildren, useEffect, useState } from 'react';
import { useOnAppStateChangeEffect } from '@/platform/runtime/useOnAppStateChangeEffect';

const MINUTE = 60_000;

export const CurrentTimeContext = createContext(dayjs());

/** Provides the current time, updated every minute. */
export function CurrentTimeProvider({ children }: PropsWithChildren) {
  const [now, setNow] = useState(() => dayjs());
  useEffect(() => {
    const timer = setInterval(() => setNow(dayjs()), MINUTE);
    return () => clearInterval(timer);
  }, []);
  // Android's timers stand still while the phone sleeps, so the next minute may be late.
  useOnAppStateChangeEffect(['active'], () => setNow(dayjs()));
  return <CurrentTimeContext value={now}>{children}</CurrentTimeContext>;
}
