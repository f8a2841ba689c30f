import { firstValueFrom, of, throwError } from 'rxjs';
import { HttpError } from '../../contract/errors/HttpError';
import {
  BadCommunicationError,
  LogServiceUnavailableError,
  NotFoundError,
  TooManyRequestsError,
} from '../../contract/errors/typedErrors';
import { errorRequiresRetry } from './errorRequiresRetry';
import { getErrorHeader } from './getErrorHeader';
import { isErrorWithStatus } from './isErrorWithStatus';
import { isServerError } from './isServerError';
import { mapError } from './mapError';
import { mapToVoid } from './mapToVoid';
import { randomizeDelay } from './randomizeDelay';

const metadata = { requestId: 'id', name: 'Error', message: 'Broken' };
const failed = (name: string) =>
  new HttpError(
    {
      status: 503,
      statusText: '',
      headers: { 'retry-after': '5' },
      data: { name, message: 'No' },
      config: {},
    },
    {},
    metadata,
  );
const noResponse = new HttpError(undefined, undefined, metadata);

it.each([
  ['a raw refusal of the log service', failed('LogServiceUnavailableError'), true],
  ['a raw refusal for too many requests', failed('TooManyRequestsError'), false],
  ['a call without an answer', noResponse, false],
  ['a typed refusal of the log service', new LogServiceUnavailableError(), true],
  ['a typed refusal for too many requests', new TooManyRequestsError(), true],
  ['anything else', 'broken', false],
])('whether the server requests a retry: %s', (_, failure, expected) => {
  expect(errorRequiresRetry(failure)).toBe(expected);
});

it('tells a server error from others', () => {
  expect([new BadCommunicationError(), new NotFoundError(), noResponse].map(isServerError)).toEqual([
    true,
    false,
    false,
  ]);
});

it('reads status and headers of raw failures only', () => {
  const failures = [failed('NotFoundError'), noResponse, new NotFoundError()];
  expect(failures.map((failure) => isErrorWithStatus(failure, (status) => status >= 500))).toEqual([
    true,
    false,
    false,
  ]);
  expect(isErrorWithStatus(failures[0], (status) => status < 500)).toBe(false);
  expect(failures.map((failure) => getErrorHeader(failure, 'retry-after'))).toEqual([
    '5',
    undefined,
    undefined,
  ]);
  expect(getErrorHeader(failures[0], 'x-lb-token')).toBeUndefined();
});

it('replaces failures and drops values', async () => {
  const replaced$ = throwError(() => 1).pipe(mapError((failure) => (failure as number) + 1));
  await expect(firstValueFrom(replaced$)).rejects.toBe(2);
  expect(await firstValueFrom(of(1).pipe(mapToVoid()))).toBeUndefined();
});

it.each([
  [0, 1000],
  [0.0001, 1001],
  [0.9999, 2000],
])('a random delay for %p', (random, expected) => {
  jest.spyOn(Math, 'random').mockReturnValueOnce(random);
  expect(randomizeDelay(1000, 2000)).toBe(expected);
});
