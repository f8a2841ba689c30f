/*
 * Runs two whole purchases through the client against a sandbox that listens on its own origin: a
 * guest's home delivery, which is then cancelled, and a member's store pickup. Within a test the
 * order of calls matters, because each step builds on the cart, lock or payment that the steps
 * before it left behind. Both tests share one sandbox with its clock, and each makes its own
 * client.
 */
import type { Client } from '@client/Client';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { CancellationReason, OrderStatusLabel } from '@client/contract/commerce/orderEnums';
import { VelmoraCouponStatus } from '@client/contract/customer/loyaltyEnums';
import { firstValueFrom as get } from 'rxjs';
import { createSandbox } from './createSandbox';
import { home } from './operations/home';
import { seededPassword } from './seed/people';
import { testClient } from './testClient';

const sandbox = createSandbox();
/**
 * Has no value until beforeAll is done, which is why createClient is a function that the tests
 * call, not a client made while the file loads.
 */
let origin: string;
beforeAll(async () => {
  origin = await sandbox.listen();
});
afterAll(() => sandbox.close());

const createClient = () => testClient(origin);

async function findPart({ search }: Pick<Client, 'search'>, partNumber: string) {
  const { products } = await get(search.search({ term: partNumber }));
  // The term can find other products too, so only an exact part number counts. A missing part
  // fails here with its number, not later with an undefined id.
  const part = products.find((product) => product.partNumber === partNumber);
  if (!part) throw new Error(`The search doesn't find ${partNumber}.`);
  return part;
}

/**
 * Puts the sandbox's clock forward without waiting. The old function is taken out first and called
 * by the new one, as reading world.now inside would call itself forever. The shifts add up and are
 * never undone: 10 seconds and then 20 minutes make 1,210,000 ms.
 */
const passTime = (ms: number) => {
  const { now } = sandbox.world;
  sandbox.world.now = () => now() + ms;
};

test('a guest finds parts, orders them with a code, a gift card and a card, and cancels', async () => {
  const client = createClient();
  const battery = await findPart(client, 'KGD-35');
  const blade = await findPart(client, 'QB22');
  const { prices } = await get(client.productPricing.getPricesForProducts([battery, blade]));
  expect(Object.fromEntries(prices.map(({ id, unitPrice }) => [id, unitPrice]))).toEqual({
    [battery.id]: 169.99,
    [blade.id]: 24.99,
  });

  const fulfillment = { mode: FulfillmentMode.HomeShipping as const };
  await get(
    client.cart.addItems([
      { productId: battery.id, quantity: 1, fulfillment },
      { productId: blade.id, quantity: 2, fulfillment },
    ]),
  );
  const { addressId } = await get(client.address.addNewAddress(home));
  await get(client.cart.setShippingAddress(addressId));
  await get(client.cart.updateShippingMethod('40502'));
  await get(client.promo.applyCode('saves15'));
  const { orderId, orderPrice } = await get(client.cart.recalculateLockAndGetLightCart());
  // 169.99 + 2 × 24.99 = 219.97. Less 25, plus 22 for the core, 12.99 for shipping, 1.50 in fees
  // and 13.65 in tax, that makes 245.11. Nothing is paid yet, so the balance is the same.
  expect(orderPrice).toEqual({
    subTotal: 219.97,
    totalAdjustment: -25,
    totalCoreCharge: 22,
    sameDayDeliveryCharge: 0,
    totalShipping: 12.99,
    totalFees: 1.5,
    totalTax: 13.65,
    total: 245.11,
    balanceDue: 245.11,
  });

  const giftCard = { cardNumber: '6006490000000050', pin: '1234567' };
  const giftCardPayment = { addressId, giftCardNumber: giftCard.cardNumber, giftCardPin: giftCard.pin };
  const paid = await get(client.checkout.addGiftCardPayment(giftCardPayment));
  expect(paid.paymentInstruction).toMatchObject({ amount: 50, remainingBalance: 0 });
  // Read from the cart again, since the gift card has lowered it: 245.11 - 50 = 195.11. The credit
  // card then pays exactly this rest.
  const { balanceDue } = (await get(client.cart.getLightCart())).orderPrice;
  expect(balanceDue).toBe(195.11);
  const payment = { account: '4111111111111111', ccCVC: '123', expireDate: '12/39', ccBrand: 'visa' };
  await get(client.checkout.addCreditCardPayment({ addressId, amount: balanceDue, payment }));
  expect(await get(client.checkout.placeOrder())).toEqual({ orderCreationRequestId: orderId });

  const next = await get(client.cart.getLightCart());
  // Placing the order leaves the client with an empty cart under a new id. The old id now belongs
  // to the order.
  expect([next.orderItems, next.orderId === orderId]).toEqual([[], false]);
  expect(await get(client.orderConfirmation.getOrderConfirmationData(orderId))).toMatchObject({
    type: 'order-creation-request',
    orderCreationRequest: { id: orderId, grandTotal: 245.11, billingAddress: { email1: 'jo@example.com' } },
  });
  // Until now the confirmation was only a request to create the order. Ten seconds later it is the
  // order itself, with the discount split by price: 19.32 + 5.68 = 25.
  passTime(10_000);
  expect(await get(client.orderConfirmation.getOrderConfirmationData(orderId))).toMatchObject({
    type: 'order',
    order: {
      orderStatus: OrderStatusLabel.InProcess,
      isCancellable: true,
      sthItems: [{ adjustment: -19.32 }, { adjustment: -5.68 }],
      paymentInstructions: [
        { paymentMethod: 'Gift Card', amount: 50 },
        { paymentMethod: 'VISA', amount: 195.11, account: 'XXXXXXXXXXXX1111' },
      ],
    },
  });

  // Checked before the cancellation as well, so that the 50 afterwards can only be money that came
  // back.
  expect(await get(client.giftCard.checkBalance(giftCard))).toEqual({ balance: 0 });
  await get(client.order.cancelOrder({ orderId, reason: CancellationReason.ChangedMind }));
  expect(await get(client.giftCard.checkBalance(giftCard))).toEqual({ balance: 50 });
  // The email is in another case than in the billing address above, so the lookup has to ignore
  // case.
  const lookup = { orderId, email: 'JO@example.com', lastName: 'bennett' };
  expect(await get(client.order.getOrderByLookup(lookup))).toMatchObject({
    orderStatus: OrderStatusLabel.PendingCancellation,
    isCancellable: false,
  });
});

test('a member keeps the parts found as a guest, and picks them up with a reward and a stored card', async () => {
  const client = createClient();
  const blade = await findPart(client, 'QB22');
  const storeId = '1201';
  // Asks the server anew on each call. A store or part that is absent from the answer counts as 0.
  const stock = async () => {
    const productIds = [blade.id];
    const { stores } = await get(client.product.getProductsAvailability({ productIds, storeIds: [storeId] }));
    return stores[storeId]?.products[blade.id]?.quantity ?? 0;
  };
  const stockBefore = await stock();
  const fulfillment = { mode: FulfillmentMode.StorePickup as const, options: { storeId } };
  await get(client.cart.addItem({ productId: blade.id, quantity: 2, fulfillment }));
  const credentials = { email: 'vip@example.com', password: seededPassword };
  // The blades were added before the login. The subtotal of 49.98 below, 2 × 24.99, shows that
  // they came along into the member's cart.
  await get(client.auth.loginRegisteredUser(credentials, { transferUserState: true }));

  const coupons = await get(client.velmora.getCoupons());
  const reward = coupons.find(({ value, status }) => value === 10 && status === VelmoraCouponStatus.ACTIVE);
  await get(client.promo.applyCode(reward?.code ?? ''));
  const pickupPerson = { firstName: 'Sam', lastName: 'Hill', email: 'sam@example.com', phone: '6145550100' };
  await get(client.cart.createPickupPerson(pickupPerson));
  const { orderId, orderPrice } = await get(client.cart.recalculateLockAndGetLightCart());
  // 5.75 % of 39.98
  expect(orderPrice).toMatchObject({ subTotal: 49.98, totalAdjustment: -10, totalTax: 2.3, total: 42.28 });

  const { cards } = await get(client.wallet.getCards());
  const walletCardId = cards.find(({ isDefault }) => isDefault)?.digitalWalletId ?? '';
  await get(client.checkout.addWalletPayment({ walletCardId, amount: 42.28, ccCVC: '123' }));
  await get(client.checkout.placeOrder());
  // Compared with the number from before, so the test doesn't depend on how much the seed puts
  // into the store.
  expect(await stock()).toBe(stockBefore - 2);

  passTime(20 * 60 * 1000);
  expect(await get(client.order.getOrder(orderId))).toMatchObject({
    orderStatus: OrderStatusLabel.ReadyForPickup,
    isCancellable: false,
    grandTotal: 42.28,
    ispuItems: [{ quantity: 2, totalPrice: 49.98, adjustment: -10, store: { nickName: storeId } }],
    pickupPerson,
  });
  // Fetched again, because the reward found above still carries the status from before the order.
  const redeemed = (await get(client.velmora.getCoupons())).find(({ code }) => code === reward?.code);
  expect(redeemed?.status).toBe(VelmoraCouponStatus.REDEEMED);
});
