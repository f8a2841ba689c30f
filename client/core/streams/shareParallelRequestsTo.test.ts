import { Subject, switchMap } from 'rxjs';
import { optionallySharedRequest } from './optionallySharedRequest';

function setUp(enabled: boolean | undefined) {
  const requests: Subject<string>[] = [];
  const send = optionallySharedRequest(enabled, () => {
    const request = new Subject<string>();
    requests.push(request);
    return request;
  });
  const heard: string[] = [];
  const ask = (name: string) =>
    send().subscribe({
      next: (answer) => heard.push(`${name} ${answer}`),
      error: (failure) => heard.push(`${name} ${failure}`),
      complete: () => heard.push(`${name} done`),
    });
  return { requests, heard, ask, send };
}

it('sends one request for all who ask while it is in flight', () => {
  const { requests, heard, ask } = setUp(true);
  ask('a');
  ask('b');
  requests[0]?.next('answer');
  requests[0]?.complete();
  expect(heard).toEqual(['a answer', 'b answer', 'a done', 'b done']);

  ask('c');
  ask('d');
  requests[1]?.error('broken');
  expect(heard.slice(4)).toEqual(['c broken', 'd broken']);
  ask('e');
  expect(requests).toHaveLength(3);
});

it('sends a new request, shared in turn, when asked again from the response', () => {
  const { requests, heard, ask, send } = setUp(true);
  send()
    .pipe(switchMap(() => send()))
    .subscribe((answer) => heard.push(`a ${answer}`));
  requests[0]?.next('first');
  requests[0]?.complete();
  ask('b');
  requests[1]?.next('second');
  expect(heard).toEqual(['a second', 'b second']);
  expect(requests).toHaveLength(2);
});

it('cancels the request when the last one leaves', () => {
  const { requests, heard, ask } = setUp(true);
  const consumers = [ask('a'), ask('b')];
  consumers[0]?.unsubscribe();
  requests[0]?.next('answer');
  expect(heard).toEqual(['b answer']);
  consumers[1]?.unsubscribe();
  expect(requests[0]?.observed).toBe(false);
  ask('c');
  expect(requests).toHaveLength(2);
});

it.each([false, undefined])('sends each its own when switched %p', (enabled) => {
  const { requests, ask } = setUp(enabled);
  ask('a');
  ask('b');
  expect(requests).toHaveLength(2);
});
