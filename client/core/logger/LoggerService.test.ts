import { firstValueFrom } from 'rxjs';
import type { LogRequest } from '../../contract/content/log';
import { UserType } from '../../contract/customer/userEnums';
import { HttpError } from '../../contract/errors/HttpError';
import { ValidationError } from '../../contract/errors/typedErrors';
import { UnknownResponseError } from '../../contract/errors/UnknownResponseError';
import { scriptedTransport } from '../http/scriptedTransport';
import { LoggerService } from './LoggerService';

const MINUTE = 60_000;
const commonData = { appIdentifier: 'ORV' };

beforeEach(() => jest.useFakeTimers({ now: 0 }));

/** Creates a logger that records its submissions in `sent`. */
function setUp(respond: Parameters<typeof scriptedTransport>[0] = () => ({ data: { requestId: 'batch' } })) {
  const sent: LogRequest[] = [];
  const clientFactory = scriptedTransport((request) => {
    expect([request.method, request.url]).toEqual(['post', '/log']);
    sent.push(request.data as LogRequest);
    return respond(request);
  });
  const logger = new LoggerService({ commonData }, { api: { apiBase: 'https://api' }, clientFactory });
  const messages = () => sent.map(({ logs }) => logs.map(({ message }) => message));
  return { logger, sent, messages };
}

const unavailable =
  (headers = {}) =>
  () => ({ status: 503, headers, data: { name: 'LogServiceUnavailableError' } });

describe('when it sends', () => {
  it('every minute, until it is stopped', async () => {
    const { logger, sent, messages } = setUp();
    jest.setSystemTime(5);
    logger.warn('first', { count: 3 });
    await jest.advanceTimersByTimeAsync(MINUTE - 1);
    expect(sent).toEqual([]);
    await jest.advanceTimersByTimeAsync(1);
    expect(sent).toEqual([
      {
        common: commonData,
        logs: [{ message: 'first', attributes: { logLevel: 'warn', info: { count: 3 } }, timestamp: '5' }],
      },
    ]);

    await jest.advanceTimersByTimeAsync(MINUTE);
    logger.debug('second');
    await jest.advanceTimersByTimeAsync(MINUTE);
    expect(messages()).toEqual([['first'], ['second']]);

    logger.unsubscribe();
    logger.info('third');
    await jest.advanceTimersByTimeAsync(MINUTE);
    expect(messages()).toHaveLength(2);
  });

  it('immediately when the buffer is full', async () => {
    const { logger, messages } = setUp(unavailable({ 'retry-after': '9999' }));
    logger.info('a'.repeat(150_000));
    await jest.advanceTimersByTimeAsync(0);
    expect(messages()).toEqual([]);
    logger.info('b', { text: 'b'.repeat(150_000) });
    logger.info('c');
    await jest.advanceTimersByTimeAsync(0);
    expect(messages()).toEqual([[expect.stringContaining('aaa'), 'b']]);
  });

  it('on flush, if there is anything', async () => {
    const { logger, sent, messages } = setUp();
    expect(await firstValueFrom(logger.flush())).toBeUndefined();
    logger.info('dropped');
    logger.clearBuffer();
    expect(await firstValueFrom(logger.flush())).toBeUndefined();
    expect(sent).toEqual([]);

    const flush$ = logger.flush();
    logger.info('kept');
    expect(await firstValueFrom(flush$)).toEqual({ requestId: 'batch' });
    expect(messages()).toEqual([['kept']]);
  });

  it("when the user changes, under the former user's name", async () => {
    const { logger, sent } = setUp();
    const guest = { userId: '1', userType: UserType.GUEST };
    logger.info('before');
    const change$ = logger.setUserInfo(guest);
    logger.info('still before');
    await firstValueFrom(change$);
    logger.info('after');
    await firstValueFrom(logger.setUserInfo({ ...guest }));
    await firstValueFrom(logger.flush());
    expect(sent.map(({ common, logs }) => [common, logs.length])).toEqual([
      [commonData, 2],
      [{ ...commonData, userInfo: guest }, 1],
    ]);
  });
});

describe('a submission that fails', () => {
  it('is retried twice when the service requests it, after the delay it specifies', async () => {
    const { logger, sent } = setUp(unavailable({ 'retry-after': '5' }));
    logger.info('record');
    const failure = jest.fn();
    logger.flush().subscribe({ error: failure });
    for (const [milliseconds, times] of [
      [4999, 1],
      [1, 2],
      [4999, 2],
      [1, 3],
    ] as const) {
      await jest.advanceTimersByTimeAsync(milliseconds);
      expect(sent).toHaveLength(times);
    }
    expect(failure).toHaveBeenCalledWith(expect.any(HttpError));
    expect(sent[2]).toEqual(sent[0]);
  });

  it('waits until the date that the service names', async () => {
    const { logger, sent } = setUp(unavailable({ 'retry-after': new Date(7000).toUTCString() }));
    logger.info('record');
    logger.flush().subscribe({ error: () => {} });
    await jest.advanceTimersByTimeAsync(6999);
    expect(sent).toHaveLength(1);
    await jest.advanceTimersByTimeAsync(1);
    expect(sent).toHaveLength(2);
  });

  it.each([[undefined], [{ 'retry-after': 'soon' }], [{ 'retry-after': '-1' }]])(
    'waits for a random time when the service names none that makes sense: %j',
    async (headers) => {
      const report = jest.spyOn(console, 'error').mockClear().mockImplementation();
      const { logger, sent } = setUp(unavailable(headers));
      logger.info('record');
      logger.flush().subscribe({ error: () => {} });
      await jest.advanceTimersByTimeAsync(44_999);
      expect(sent).toHaveLength(1);
      expect(report.mock.calls).toEqual([['Expected to find Retry-After header in response']]);
      await jest.advanceTimersByTimeAsync(45_001);
      expect(sent).toHaveLength(2);
    },
  );

  it('is dropped otherwise, and the next minute starts afresh', async () => {
    const { logger, messages } = setUp(() => ({ status: 500, data: { name: 'ServiceUnavailableError' } }));
    logger.info('lost');
    await jest.advanceTimersByTimeAsync(MINUTE);
    logger.info('next');
    await jest.advanceTimersByTimeAsync(MINUTE);
    expect(messages()).toEqual([['lost'], ['next']]);
  });

  it('is abandoned when the next minute starts', async () => {
    const { logger, messages } = setUp(unavailable({ 'retry-after': '61' }));
    logger.info('given up');
    await jest.advanceTimersByTimeAsync(10 * MINUTE);
    expect(messages()).toEqual([['given up']]);
  });
});

describe('what it sends', () => {
  const record = async (...values: unknown[]) => {
    const { logger, sent } = setUp();
    logger.error('message', ...values);
    await firstValueFrom(logger.flush());
    return sent[0]?.logs[0]?.attributes;
  };

  it('numbers and strings unchanged, everything else as JSON', async () => {
    const circular: Record<string, unknown> = {};
    circular.self = circular;
    const details = {
      count: 3,
      name: 'a',
      flag: true,
      nested: { list: [1] },
      none: null,
      absent: undefined,
      circular,
    };
    expect((await record(details))?.info).toEqual({
      count: 3,
      name: 'a',
      flag: 'true',
      nested: '{"list":[1]}',
      none: 'null',
      circular: '<not serialisable>',
    });
  });

  it('what was thrown, error or not, beside the details', async () => {
    expect(await record(new RangeError('too far'), { id: '1' })).toEqual({
      logLevel: 'error',
      info: { id: '1' },
      error: { name: 'RangeError', message: 'too far', stack: expect.stringContaining('too far') },
    });
    expect((await record('thrown text', undefined))?.info).toEqual({ value: 'thrown text' });
  });

  it('never the request, the response or other data of an error, however it is passed', async () => {
    const metadata = { requestId: 'id', name: 'Error', message: 'No' };
    const secret = { password: 'SECRET', cardNumber: 'SECRET' };
    const response = {
      status: 400,
      statusText: '',
      headers: { 'x-set-authorization': 'SECRET' },
      data: secret,
    };
    const request = { method: 'POST', url: '/auth', sdkRequestId: 'id' };
    const errors = [
      new HttpError({ ...response, config: {} }, { data: secret }, metadata),
      new UnknownResponseError(
        'Unknown',
        { request, response: { statusCode: 400, headers: response.headers, body: secret } },
        metadata,
      ),
      new ValidationError({ data: secret }),
      Object.assign(new Error('foreign'), { config: secret, toJSON: () => secret }),
    ];
    for (const error of errors) {
      const records = await Promise.all([record(error), record({ error }), record({ nested: [{ error }] })]);
      expect(JSON.stringify(records)).not.toContain('SECRET');
      expect(JSON.stringify(records).split(error.name)).not.toHaveLength(1);
    }
    expect((await record(errors[0]))?.error?.metadata).toEqual(metadata);
  });
});

it('does not log its own requests', async () => {
  const { logger, messages } = setUp(() => new Promise(() => {}));
  logger.info('record');
  logger.flush().subscribe({ error: () => {} });
  await jest.advanceTimersByTimeAsync(3 * MINUTE);
  expect(messages()).toEqual([['record']]);
});
