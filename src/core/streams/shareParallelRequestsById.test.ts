import { Subject } from 'rxjs';
import { shareParallelRequestsById } from './shareParallelRequestsById';

function setUp() {
  const requests: Subject<string>[] = [];
  const load = shareParallelRequestsById(() => {
    const request = new Subject<string>();
    requests.push(request);
    return request;
  });
  return { requests, load };
}

it('shares a request among those who ask for the same id, until the last one leaves', () => {
  const { requests, load } = setUp();
  const [left, stayed, other] = [jest.fn(), jest.fn(), jest.fn()];
  const leaving = load('1').subscribe(left);
  load('1').subscribe(stayed);
  load('2').subscribe(other).unsubscribe();
  leaving.unsubscribe();
  expect(requests.map(({ observed }) => observed)).toEqual([true, false]);

  requests[0]?.next('one');
  expect([left, stayed, other].map(({ mock }) => mock.calls)).toEqual([[], [['one']], []]);
});

it.each(['next', 'error'] as const)('sends a new request from the "%s" handler', (outcome) => {
  const { requests, load } = setUp();
  load('1').subscribe({ [outcome]: () => load('1').subscribe() });
  requests[0]?.[outcome]('first');
  expect(requests).toHaveLength(2);
});
