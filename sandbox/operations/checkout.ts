import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import {
  CanceledOrderType,
  CancellationReason,
  OrderStatusLabel,
} from '@client/contract/commerce/orderEnums';
import { firstValueFrom as get } from 'rxjs';
import { productNumbered } from '../seed/products';
import { accessKeyOf } from '../world/orders';
import { home } from './home';
import type { Shop } from './openShop';

const blade = productNumbered('QB22').id;
const fulfillment = { mode: FulfillmentMode.HomeShipping as const };

/** Contract tests for payments and orders. */
export function checkoutOperations(shop: Shop) {
  test('a wallet keeps cards', async () => {
    const { wallet } = await shop.logInAs('club');
    const { isDefaultUserAddress, isPayPalAddress, ...address } = home;
    const discover = { number: '6011111111111117', expirationMonth: '3', expirationYear: '2039' };
    const card = await get(wallet.saveCard({ ...discover, nickName: 'Mine', address }));
    expect(card).toMatchObject({ maskedPan: '601111XXXXXX1117', expirationDate: '03/2039', address });

    const cardId = card.digitalWalletId;
    await get(wallet.updateCard({ cardId, nickName: 'Ours', isDefault: true }));
    const { cards } = await get(wallet.getCards());
    expect(cards.filter(({ isDefault }) => isDefault)).toEqual([
      { ...card, nickName: 'Ours', isDefault: true },
    ]);
    await get(wallet.deleteCard(cardId));
    expect((await get(wallet.getCards())).cards).toHaveLength(cards.length - 1);
  });

  test('a guest changes from gift card to PayPal, follows the order and cancels it', async () => {
    const { address, cart, checkout, giftCard, order, orderCreationRequest, payPal } = shop.newGuest();
    await get(cart.addItem({ productId: blade, quantity: 2, fulfillment }));
    const { addressId } = await get(address.addNewAddress(home));
    await get(cart.setShippingAddress(addressId));
    const { orderId, orderPrice } = await get(cart.recalculateLockAndGetLightCart());

    const card = { cardNumber: '6006490000001000', pin: '12345678' };
    expect(await get(giftCard.checkBalance(card))).toEqual({ balance: 1000 });
    const payment = { addressId, giftCardNumber: card.cardNumber, giftCardPin: card.pin };
    const { paymentInstruction } = await get(checkout.addGiftCardPayment(payment));
    expect(paymentInstruction).toMatchObject({ amount: orderPrice.total, billingAddressId: addressId });
    await get(checkout.deletePaymentInstruction(paymentInstruction.id));
    await get(checkout.deletePaymentInstructions());

    const token = await get(payPal.getPayPalToken({ overridePayPalAddress: true }));
    const PayerID = 'PAYER7SANDBOX';
    const approval = { PayerID, token, PayPalURL: '/return', overridePayPalAddress: true };
    const { paypalEmail: payPalEmail, ...payer } = await get(payPal.returnFromPayPal(approval));
    expect(payer).toMatchObject({ orderId, token, payerId: PayerID });
    const transactionId = await get(payPal.payPalExpressCheckout({ PayerID, orderId, token }));
    const amount = orderPrice.total;
    await get(checkout.addPayPalPayment({ token, payPalEmail, amount, payerId: PayerID, transactionId }));
    expect(await get(checkout.placeOrder())).toEqual({ orderCreationRequestId: orderId });

    const { orderCreationRequests } = await get(
      orderCreationRequest.getOrderCreationRequests({ orderCreated: false }),
    );
    expect(orderCreationRequests).toMatchObject([{ id: orderId, grandTotal: amount }]);
    expect(await get(orderCreationRequest.getOrderCreationRequest(orderId))).toMatchObject({ id: orderId });

    shop.passTime(10_000);
    const search = {
      placedDateRange: { from: '2021-08-24' },
      orderStatuses: [OrderStatusLabel.InProcess, OrderStatusLabel.BackOrdered],
      sortBy: { field: 'lastUpdateDate' as const, descending: false },
    };
    const history = await get(order.getOrders({ offset: 0, pageSize: 10, ...search }));
    expect(history).toMatchObject({ orders: [{ orderId, grandTotal: amount }], paging: { totalResults: 1 } });
    const placed = await get(order.getOrder(orderId));
    expect(placed).toMatchObject({
      orderId,
      paymentInstructions: [{ paymentMethod: 'PAYPAL', payPalEmail }],
    });

    const { velmora } = await shop.logInAs('elite');
    const claim = await get(velmora.createOnlineRetroactiveTransaction(orderId, placed.productSubtotal));
    expect(claim).toEqual({ message: expect.any(String) });

    const { canceledOrderType } = await get(
      order.cancelOrder({ orderId, reason: CancellationReason.FoundCheaper }),
    );
    expect(canceledOrderType).toBe(CanceledOrderType.ShipToHome);
  });

  test('an order is looked up by its details', async () => {
    const { order } = shop.newGuest();
    const orderId = '111026613';
    const lookup = { orderId, email: 'vip@example.com', lastName: 'Whitlock' };
    const { krypto } = await get(order.orderLookup(lookup));
    expect(order.decodeOrderLookupData(krypto)).toEqual(lookup);
    const accessKey = accessKeyOf({ orderId });
    for (const call of [
      order.getOrderByLookup(lookup),
      order.getOrderDetailsByAccessKey({ orderId, accessKey }),
      order.getOrderDetailsByOldAccessKey(`${orderId}-${accessKey}`),
    ]) {
      expect(await get(call)).toMatchObject({ orderId, orderStatus: OrderStatusLabel.ReadyForPickup });
    }
  });
}
