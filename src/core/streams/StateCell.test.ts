import { Subject } from 'rxjs';
import { StateCell } from './StateCell';

it('tells its listeners of changes only, and clears a flag when the last of its streams ends', () => {
  const cell = new StateCell({ isBusy: false, name: 'a' });
  const seen: unknown[] = [];
  const stop = cell.subscribe(() => seen.push(cell.get()));
  const streams = [new Subject(), new Subject()];
  const [first, second] = streams.map((stream$) => stream$.pipe(cell.during('isBusy')).subscribe());
  first?.unsubscribe();
  cell.set({ name: 'a' });
  expect(seen).toEqual([{ isBusy: true, name: 'a' }]);
  second?.unsubscribe();
  expect(seen).toEqual([
    { isBusy: true, name: 'a' },
    { isBusy: false, name: 'a' },
  ]);
  stop();
  cell.set({ name: 'b' });
  expect(seen).toHaveLength(2);
});
