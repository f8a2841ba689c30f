import { concat, of, Subject } from 'rxjs';
import { createServerRecord } from './createServerRecord';

let log: string[];
let responses: Subject<string>[];
let record: ReturnType<typeof createServerRecord<string>>;

beforeEach(() => {
  log = [];
  responses = [];
  record = createServerRecord(() => {
    log.push('read');
    const response$ = new Subject<string>();
    responses.push(response$);
    return response$;
  });
});

const answer = (index: number, value: string) => {
  responses[index]?.next(value);
  responses[index]?.complete();
};
const read = () => record.read().subscribe((value) => log.push(`holds ${value}`));
const start = (name: string) => {
  const end$ = new Subject<void>();
  record.change(concat(of(`sent ${name}`), end$)).subscribe({
    next: (value) => value && log.push(value),
    error: () => log.push(`${name} failed`),
  });
  return end$;
};

it('sends its changes one after the other, also after one that has failed', () => {
  const first$ = start('a');
  const second$ = start('b');
  start('c');
  expect(log).toEqual(['sent a']);
  first$.error(new Error('Refused'));
  expect(log).toEqual(['sent a', 'a failed', 'sent b']);
  second$.complete();
  expect(log.at(-1)).toBe('sent c');
});

it('reads after the changes that are under way', () => {
  const change$ = start('a');
  read();
  expect(log).toEqual(['sent a']);
  change$.complete();
  answer(0, 'a');
  expect(log).toEqual(['sent a', 'read', 'holds a']);
});

it('reads again what a change has overtaken, and shares that with a later reader', () => {
  read();
  start('new').complete();
  read();
  answer(0, 'old');
  answer(1, 'new');
  expect(log).toEqual(['read', 'sent new', 'read', 'holds new', 'holds new']);
});
