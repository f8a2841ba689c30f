import { createServer, type IncomingHttpHeaders, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { inspect } from 'node:util';
import { lastValueFrom, NEVER, throwError } from 'rxjs';
import { HttpError } from '../../contract/errors/HttpError';
import type { HttpConfig } from '../../contract/registry/http';
import { Api } from '../../core/http/Api';
import type { HttpClient, HttpClientFactory } from '../../core/http/HttpClient';
import { NetworkStateService } from '../../core/http/NetworkStateService';
import { NoopNetworkStateSource } from '../../core/http/NoopNetworkStateSource';
import { PrimaryHttpClient } from '../../core/http/PrimaryHttpClient';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import { CartWatcherService } from '../../core/identity/CartWatcherService';
import { type LogEntry, Logger } from '../../core/logger/Logger';
import { CheckoutService } from './CheckoutService';
import { CreditCardError } from './CreditCardError';
import { CreditCardService } from './CreditCardService';

type Responder = (response: ServerResponse, body: string) => unknown;

const json =
  (status: number, data: object): Responder =>
  (response) =>
    response.writeHead(status, { 'content-type': 'application/json' }).end(JSON.stringify(data));
const token = { keyId: 'key', token: 'gateway-token', maskedPan: '411111XXXXXX1111', cardType: '001' };

/** The responses of both the API and the card gateway. */
let responders: Record<string, Responder>;
let received: { url: string; headers: IncomingHttpHeaders; body: string }[];
const server = createServer(async (request, response) => {
  const { url = '', headers } = request;
  let body = '';
  for await (const chunk of request) body += chunk;
  received.push({ url, headers, body });
  return responders[url]?.(response, body);
});
let address: string;
beforeAll(async () => {
  await new Promise<void>((resolve) => {
    server.listen(0, '127.0.0.1', resolve);
  });
  address = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
});
afterAll(() => {
  server.close();
  server.closeAllConnections();
});
beforeEach(() => {
  received = [];
  responders = {
    '/v33/checkout/cybersource/key': json(200, { keyId: 'key' }),
    '/flex/v1/tokens': json(200, { ...token, extra: 'only for us' }),
    '/v33/cart/paymentInstruction': json(200, { orderId: '1' }),
  };
});

class RecordingLogger extends Logger {
  readonly entries: LogEntry[] = [];

  log(entry: LogEntry) {
    this.entries.push(entry);
  }
}

const clientFactory: HttpClientFactory = (settings) =>
  new PrimaryHttpClient({ ...settings, adapter: 'fetch' });

function setUp(gateway = address) {
  const logger = new RecordingLogger();
  const networkState = new NetworkStateService(new NoopNetworkStateSource());
  const api = new Api({ apiBase: address, apiKey: 'api-key' }, {}, networkState, clientFactory, logger);
  const auth: AuthInterface = { request$: (request) => api.requestSafe$(request), events$: NEVER };
  const creditCard = new CreditCardService(auth, gateway, clientFactory);
  return { auth, logger, checkout: new CheckoutService(auth, creditCard, new CartWatcherService()) };
}

// Values that can't occur by chance in an id or a timestamp.
const number = '4111111111111111';
const payment = { account: number, ccCVC: 'the-code', expireDate: '012345678/the-year', ccBrand: 'VISA' };
const secrets = [number, '12345678', 'the-year', 'the-code'];

const secretsIn = (value: unknown) => {
  const everything = inspect(value, { depth: null, maxStringLength: null, showHidden: true });
  return secrets.filter((secret) => everything.includes(secret));
};

const pay = (checkout: CheckoutService, card = payment) =>
  lastValueFrom(checkout.addCreditCardPayment({ payment: card, amount: 5, addressId: '7' }));

const details = [{ message: 'The number is too short' }, { message: 'And old' }];
const refusal = { reason: 'VALIDATION_ERROR', message: 'Refused', details };

describe('the card appears in no error and no log', () => {
  it('when all goes well', async () => {
    const { checkout, logger } = setUp();
    await pay(checkout);

    const [, gatewayCall, apiCall] = received;
    expect(secretsIn(gatewayCall)).toEqual([number, '12345678', 'the-year']);
    expect(secretsIn(apiCall)).toEqual(['12345678', 'the-year', 'the-code']);
    expect(logger.entries).toHaveLength(4);
    expect(secretsIn(logger.entries)).toEqual([]);
  });

  const gateway = '/flex/v1/tokens';
  it.each<[how: string, url: string, responder: Responder, failure: object]>([
    [
      'the gateway refuses it',
      gateway,
      json(400, { responseStatus: refusal }),
      {
        name: 'CybersourceError',
        message: 'The number is too short',
        isValidationError: true,
        responseStatus: refusal,
        details,
      },
    ],
    [
      'the gateway refuses it and repeats it',
      gateway,
      (response, body) =>
        json(400, {
          responseStatus: { reason: 'OTHER', message: 'Refused', details: [], request: JSON.parse(body) },
        })(response, body),
      { name: 'CybersourceError', message: 'Refused', isValidationError: false },
    ],
    [
      'the gateway fails',
      gateway,
      json(500, { name: 'Crash', message: 'Try later' }),
      {
        name: 'HTTPError',
        response: { status: 500, data: { name: 'Crash', message: 'Try later' } },
        config: { url: gateway },
        metadata: { name: 'Crash', message: 'Try later' },
      },
    ],
    [
      'the gateway fails with a page that repeats it',
      gateway,
      (response, body) => response.writeHead(502).end(`<h1>Can't read ${body}</h1>`),
      { name: 'HTTPError', response: { status: 502 } },
    ],
    [
      'the gateway answers with a page',
      gateway,
      (response) => response.end('<h1>Welcome</h1>'),
      { name: 'InvalidResponseFormatError' },
    ],
    [
      'the gateway hangs up',
      gateway,
      (response) => response.destroy(),
      { name: 'HTTPError', response: undefined },
    ],
    [
      'the API refuses the payment',
      '/v33/cart/paymentInstruction',
      json(400, { name: 'InvalidCreditCardExpirationDateError' }),
      { name: 'InvalidCreditCardExpirationDateError' },
    ],
    [
      'the API fails',
      '/v33/cart/paymentInstruction',
      (response) => response.writeHead(500).end(),
      { name: 'UnknownResponseError' },
    ],
  ])('when %s', async (_, url, responder, failure) => {
    responders[url] = responder;
    const { checkout, logger } = setUp();
    const error = await pay(checkout).catch((thrown: unknown) => thrown);
    expect(error).toMatchObject(failure);
    logger.error('The payment failed', error);
    expect(secretsIn([error, logger.entries])).toEqual([]);
    expect(received.at(-1)?.url).toBe(url);
  });

  it('when there is no gateway', async () => {
    const { checkout, logger } = setUp('http://127.0.0.1:2');
    const error = await pay(checkout).catch((thrown: unknown) => thrown);
    expect(error).toMatchObject({ name: 'HTTPError', response: undefined });
    logger.error('The payment failed', error);
    expect(secretsIn([error, logger.entries])).toEqual([]);
  });

  it('when a third-party transport reports the whole request', async () => {
    const { auth } = setUp();
    const request = jest.fn((config: HttpConfig) => {
      const response = { data: '', status: 500, statusText: '', headers: {}, config };
      return throwError(
        () => new HttpError(response, config, { requestId: '1', name: 'Error', message: '' }),
      );
    });
    const creditCard = new CreditCardService(auth, '', () => ({ request }) as unknown as HttpClient);
    const card = { number, expirationMonth: '12345678', expirationYear: 'the-year' };
    const error = await lastValueFrom(creditCard.tokenizeCard(card)).catch((thrown: unknown) => thrown);

    expect(secretsIn(request.mock.calls)).toHaveLength(3);
    expect(error).toMatchObject({ response: { status: 500 }, metadata: { requestId: '1' } });
    expect(secretsIn(error)).toEqual([]);
  });
});

it('sends the gateway the card and nothing from the API', async () => {
  await pay(setUp().checkout, { ...payment, expireDate: '3/26' });
  const [, call] = received;
  expect(call?.headers['content-type']).toBe('application/json;charset=UTF-8');
  expect(Object.keys(call?.headers ?? {}).filter((name) => /^(x-|orv-|authorization)/.test(name))).toEqual(
    [],
  );
  expect(JSON.parse(call?.body ?? '')).toEqual({
    keyId: 'key',
    cardInfo: {
      cardNumber: number,
      cardExpirationMonth: '03',
      cardExpirationYear: '2026',
      cardType: '001',
    },
  });
});

it.each(['6200000000000005', ''])(
  'never shows the gateway a card of a brand that it refuses: "%s"',
  async (account) => {
    const error = await pay(setUp().checkout, { ...payment, account }).catch((thrown: unknown) => thrown);
    expect(error).toBeInstanceOf(CreditCardError);
    expect(error).toMatchObject({ name: 'CreditCardError', message: 'Unsupported credit card type' });
    expect(received.map(({ url }) => url)).toEqual(['/v33/checkout/cybersource/key']);
  },
);
