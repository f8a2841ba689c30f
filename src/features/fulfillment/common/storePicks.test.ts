import { catchError, defer, of, throwError } from 'rxjs';
import { outdated$ } from '@/core/streams/useRestartOnFocus';
import { retryOnStorePick, storePicks$ } from './storePicks';

test.each([
  ['a store is picked', storePicks$],
  ['the network is back', outdated$],
])('loads again when %s', (_, retry$) => {
  const load = jest.fn(() => of('stock')).mockReturnValueOnce(throwError(() => new Error('Offline')));
  const next = jest.fn();
  defer(load)
    .pipe(catchError((_error, load$) => retryOnStorePick(load$, undefined)))
    .subscribe(next);
  retry$.next();
  expect(next.mock.calls).toEqual([[undefined], ['stock']]);
});
