import { CancelError } from '../../contract/errors/CancelError';
import { HttpError } from '../../contract/errors/HttpError';
import { NetworkUnreachableError } from '../../contract/errors/NetworkUnreachableError';
import * as errors from '../../contract/errors/typedErrors';
import { UnknownResponseError } from '../../contract/errors/UnknownResponseError';
import { handleHTTPError } from './handleHTTPError';
import { InvalidResponseFormatError } from './InvalidResponseFormatError';

const metadata = { requestId: 'sdk-1', name: 'Error', message: '' };
const config = { method: 'POST', baseURL: 'https://api/v33', url: '/cart' } as const;
const refusal = (data: unknown, status = 400) =>
  new HttpError(
    { data, status, statusText: '', headers: { 'set-cookie': 'session', server: 'a' }, config },
    config,
    metadata,
  );

it.each<[body: unknown, type: unknown, fields: object]>([
  [
    { name: 'NotFoundError', message: 'Gone' },
    errors.NotFoundError,
    { message: 'Gone', status: 404, data: undefined },
  ],
  [{ name: 'NotFoundError', message: null }, errors.NotFoundError, { message: 'Not Found Error' }],
  [
    { name: 'ValidationError', message: 'Bad', data: { error: 'No zip' } },
    errors.ValidationError,
    { message: 'No zip', data: { error: 'No zip' } },
  ],
  [
    { name: 'ValidationError', message: 'Bad', data: { error: '' } },
    errors.ValidationError,
    { message: 'Bad' },
  ],
  [{ name: 'VelmoraEmailAlreadyTaken' }, errors.EmailAlreadyTakenError, {}],
  [{ name: 'EmailAlreadyTakenError' }, UnknownResponseError, { status: 400 }],
  [
    { name: 'OMSCertificateConfigurationError', message: 'Old' },
    errors.BadCommunicationError,
    { message: 'Old' },
  ],
  [{ name: 'TooManyRequestsError', message: 'Wait' }, errors.BadCommunicationError, { message: 'Wait' }],
  [{ name: 'TooManyRequestsError' }, UnknownResponseError, { status: 400 }],
  [
    { name: 'Other', message: 'Hm', data: [1] },
    errors.BadCommunicationError,
    { message: 'Hm', data: [1], status: 400 },
  ],
  [{ message: 'Forbidden' }, errors.BadCommunicationError, { message: 'Forbidden', status: 500 }],
  [{ name: 3, message: { text: 'Hm' } }, UnknownResponseError, {}],
  ['', UnknownResponseError, {}],
])('maps the body %j to a typed error', (body, type, fields) => {
  const error = handleHTTPError(refusal(body));
  expect(error).toBeInstanceOf(type);
  expect(error).toMatchObject(fields);
});

it('takes an unknown name for a refusal only if the server says so', () => {
  const failure = refusal({ name: 'Other', message: 'Broken' }, 503);
  expect(handleHTTPError(failure)).toMatchObject({ message: 'Broken', status: 500 });
});

it('names the request that got an unusable response, without the tokens in its headers', () => {
  expect(handleHTTPError(refusal('<h1>Bad gateway</h1>', 502))).toMatchObject({
    name: 'UnknownResponseError',
    message: "Unknown error in request to POST 'https://api/v33/cart' (requestId = 'sdk-1')",
    status: 502,
    data: {
      request: { method: 'POST', url: 'https://api/v33/cart', sdkRequestId: 'sdk-1' },
      response: {
        statusCode: 502,
        headers: { 'set-cookie': '<redacted>', server: 'a' },
        body: '<h1>Bad gateway</h1>',
      },
    },
    metadata,
  });
  expect(handleHTTPError(new HttpError(undefined, undefined, metadata))).toMatchObject({
    message: "Unknown error in request to unknown method 'unknown url' (requestId = 'sdk-1')",
    status: -1,
    data: { response: undefined },
  });
});

it.each([
  new NetworkUnreachableError(),
  new CancelError('Left'),
  new InvalidResponseFormatError(),
  new errors.BadStateError(),
  new TypeError(),
  undefined,
])('passes on what needs no mapping: %s', (error) => {
  expect(handleHTTPError(error)).toBe(error);
});
