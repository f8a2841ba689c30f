import { CancelError } from '@client/contract/errors/CancelError';
import { BadCommunicationError, BadRequestError } from '@client/contract/errors/typedErrors';
import { defer, Subject } from 'rxjs';
import { createChoice } from './createChoice';

let requests: { name: string; response$: Subject<string> }[];
let shown: string[];
let choose: (name: string) => void;

beforeEach(() => {
  requests = [];
  shown = [];
  const send = createChoice<string>();
  choose = (name) =>
    send(
      defer(() => {
        const response$ = new Subject<string>();
        requests.push({ name, response$ });
        return response$;
      }),
    ).subscribe({ next: (result) => shown.push(result), error: () => shown.push(`${name} failed`) });
});

const sent = () => requests.map(({ name }) => name);
const succeed = (index: number) => requests[index]?.response$.next(requests[index].name);

it('sends each choice at once, and shows those that end in their order', () => {
  choose('a');
  choose('b');
  succeed(0);
  succeed(1);
  expect(sent()).toEqual(['a', 'b']);
  expect(shown).toEqual(['a', 'b']);
});

it('sends the latest choice again when an earlier one ends after it, until it is the last', () => {
  for (const name of ['a', 'b', 'c']) choose(name);
  succeed(2);
  succeed(1);
  expect(sent()).toEqual(['a', 'b', 'c', 'c']);
  succeed(3);
  succeed(0);
  expect(sent()).toEqual(['a', 'b', 'c', 'c', 'c']);
  succeed(4);
  expect(shown).toEqual(['c', 'c', 'c']);
});

it.each([
  ['may have reached the server', new BadCommunicationError(), ['a', 'b', 'b']],
  ['was refused', new BadRequestError(), ['a', 'b']],
  ['belonged to another user', new CancelError('Cancelled'), ['a', 'b']],
])('after a late failure that %s', (_, failure, expected) => {
  choose('a');
  choose('b');
  succeed(1);
  requests[0]?.response$.error(failure);
  expect(sent()).toEqual(expected);
  expect(shown).toEqual(['b', 'a failed']);
});
