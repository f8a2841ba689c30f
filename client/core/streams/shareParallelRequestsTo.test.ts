import { Subject, switchMap } from 'rxjs';
import { optionallySharedRequest } from './optionallySharedRequest';

function setUp(enabled: boolean | undefined) {
  const requests: Subject<string>[] = [];
  const send = optionallySharedRequest(enabled, () => {
    const request = new Subject<string>();
    requests.push(request);
    return request;
  });
  const received: string[] = [];
  const subscribeAs = (name: string) =>
    send().subscribe({
      next: (response) => received.push(`${name} ${response}`),
      error: (failure) => received.push(`${name} ${failure}`),
      complete: () => received.push(`${name} done`),
    });
  return { requests, received, subscribeAs, send };
}

it('sends one request for all who subscribe while it is in flight', () => {
  const { requests, received, subscribeAs } = setUp(true);
  subscribeAs('a');
  subscribeAs('b');
  requests[0]?.next('answer');
  requests[0]?.complete();
  expect(received).toEqual(['a answer', 'b answer', 'a done', 'b done']);

  subscribeAs('c');
  subscribeAs('d');
  requests[1]?.error('broken');
  expect(received.slice(4)).toEqual(['c broken', 'd broken']);
  subscribeAs('e');
  expect(requests).toHaveLength(3);
});

it('sends a new shared request when called again from the response handler', () => {
  const { requests, received, subscribeAs, send } = setUp(true);
  send()
    .pipe(switchMap(() => send()))
    .subscribe((response) => received.push(`a ${response}`));
  requests[0]?.next('first');
  requests[0]?.complete();
  subscribeAs('b');
  requests[1]?.next('second');
  expect(received).toEqual(['a second', 'b second']);
  expect(requests).toHaveLength(2);
});

it('cancels the request when the last one leaves', () => {
  const { requests, received, subscribeAs } = setUp(true);
  const consumers = [subscribeAs('a'), subscribeAs('b')];
  consumers[0]?.unsubscribe();
  requests[0]?.next('answer');
  expect(received).toEqual(['b answer']);
  consumers[1]?.unsubscribe();
  expect(requests[0]?.observed).toBe(false);
  subscribeAs('c');
  expect(requests).toHaveLength(2);
});

it.each([false, undefined])('sends separate requests when the option is %p', (enabled) => {
  const { requests, subscribeAs } = setUp(enabled);
  subscribeAs('a');
  subscribeAs('b');
  expect(requests).toHaveLength(2);
});
