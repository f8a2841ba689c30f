import { useEffect, useState } from 'react';
import { BehaviorSubject } from 'rxjs';
import { useBehaviorSubject } from '@/core/streams/useBehaviorSubject';
import { toasts$ } from '@/core/toasts/Toast';
import { ToastList } from './ToastList';

const hosts$ = new BehaviorSubject<readonly object[]>([]);

/**
 * Renders the toasts over its preceding siblings. A modal covers the app's own host, so each modal has one
 * too; only the newest host renders.
 */
export function ToastHost() {
  const [me] = useState(() => ({}));
  useEffect(() => {
    hosts$.next([...hosts$.value, me]);
    return () => hosts$.next(hosts$.value.filter((host) => host !== me));
  }, [me]);
  const isNewest = useBehaviorSubject(hosts$).at(-1) === me;
  const toasts = useBehaviorSubject(toasts$);
  return isNewest && toasts.size > 0 ? <ToastList toasts={toasts} /> : null;
}
