import { LoginTemporaryNotAllowedError } from '@client/contract/errors/typedErrors';
import { useLayoutEffect, useState } from 'react';
import type { LoginFailure } from './LoginError';

/** The wait that the server has named, in seconds; undefined without one. */
export function getWaitTime(error: LoginFailure['error'] | undefined): number | undefined {
  if (!(error instanceof LoginTemporaryNotAllowedError)) return undefined;
  const { waitTime = 0 } = (error.data ?? {}) as { waitTime?: number };
  return waitTime > 0 && Number.isFinite(waitTime) ? waitTime : undefined;
}

/** Counts down the seconds until the next attempt is allowed. */
export function useLockout(error: LoginFailure['error'] | undefined): number | undefined {
  const [secondsLeft, setSecondsLeft] = useState<number>();
  useLayoutEffect(() => {
    const waitTime = getWaitTime(error);
    setSecondsLeft(waitTime);
    if (!waitTime) return undefined;
    const endsAt = Date.now() + 1000 * waitTime;
    const timer = setInterval(() => {
      // By the clock, because a phone stops the timer while the app is in the background.
      const left = Math.max(0, Math.round((endsAt - Date.now()) / 1000));
      setSecondsLeft(left);
      if (left === 0) clearInterval(timer);
    }, 1000);
    return () => clearInterval(timer);
  }, [error]);
  return secondsLeft;
}
