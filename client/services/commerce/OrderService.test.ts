import { lastValueFrom, throwError } from 'rxjs';
import { BadCommunicationError, NotFoundError } from '../../contract/errors/typedErrors';
import { encodeBase64 } from '../../core/util/base64';
import { scriptedAuth } from '../scriptedAuth';
import { OrderConfirmationService } from './OrderConfirmationService';
import { OrderCreationRequestService } from './OrderCreationRequestService';
import { OrderService } from './OrderService';

describe('the token of a shared link', () => {
  const orders = new OrderService(scriptedAuth());
  const lookup = { orderId: '111026678', email: 'a@example.com', lastName: 'O’Neill' };

  it('holds the order, also when the link has lost its plus signs', () => {
    const krypto = orders.encodeOrderLookupData(lookup);
    expect(krypto).toBe('MTExMDI2Njc4LGFAZXhhbXBsZS5jb20sT+KAmU5laWxs');
    expect(orders.decodeOrderLookupData(krypto)).toEqual(lookup);
    expect(orders.decodeOrderLookupData(krypto.replace('+', ' '))).toEqual(lookup);
  });

  it.each([
    ['a value is missing', orders.encodeOrderLookupData({ orderId: '1', lastName: 'Doe' })],
    ['a value holds a comma', orders.encodeOrderLookupData({ ...lookup, lastName: 'Doe, Jr.' })],
    ['it is short', encodeBase64('1,a@example.com')],
    ['it is empty', ''],
    ['it is no Base64', 'a%b'],
    ['it is no text', '/w=='],
  ])('is refused when %s', (_, krypto) => {
    expect(() => orders.decodeOrderLookupData(krypto)).toThrow(
      expect.objectContaining({
        name: 'BadRequestError',
        message: 'Invalid or missing order information',
      }),
    );
  });
});

describe('what has just been ordered', () => {
  const order = { orderId: '1' };
  const orderCreationRequest = { id: '1' };
  const missing = throwError(() => new NotFoundError());
  const load = (script: Record<string, unknown>) => {
    const auth = scriptedAuth(script);
    const confirmation = new OrderConfirmationService(
      new OrderService(auth),
      new OrderCreationRequestService(auth),
    );
    return { auth, result: lastValueFrom(confirmation.getOrderConfirmationData('1')) };
  };

  it('is the order, or its creation request while there is no order', async () => {
    const done = load({ 'GET /user/orders/1': order });
    await expect(done.result).resolves.toEqual({ type: 'order', order });

    const onItsWay = load({
      'GET /user/orders/1': missing,
      'GET /user/orderCreationRequests/1': orderCreationRequest,
    });
    await expect(onItsWay.result).resolves.toEqual({ type: 'order-creation-request', orderCreationRequest });
  });

  it('is unknown when neither is there, or the server fails', async () => {
    const gone = load({ 'GET /user/orders/1': missing, 'GET /user/orderCreationRequests/1': missing });
    await expect(gone.result).rejects.toBeInstanceOf(NotFoundError);

    const failing = load({ 'GET /user/orders/1': throwError(() => new BadCommunicationError()) });
    await expect(failing.result).rejects.toBeInstanceOf(BadCommunicationError);
    expect(failing.auth.calls()).toEqual(['GET /user/orders/1']);
  });
});
