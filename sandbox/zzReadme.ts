import {
  AuthStrategy,
  Client,
  FulfillmentMode,
  InMemoryPricingStateStorage,
  PrimaryHttpClient,
  TemporaryUserStateRepository,
} from '@client/index';
import { firstValueFrom } from 'rxjs';

const client = new Client({
  api: { apiBase: 'https://www.example.com/mobile-api' },
  clientFactory: (settings) => new PrimaryHttpClient(settings),
  authStrategy: AuthStrategy.JWTMobile(new TemporaryUserStateRepository(), new InMemoryPricingStateStorage()),
  paymentService: { baseUrl: 'https://cards.example.com' },
});

// Find a part, and what it costs today.
const { products } = await firstValueFrom(client.search.search({ term: 'wiper blades' }));
const [blade] = products;
const { prices } = await firstValueFrom(client.productPricing.getPricesForProducts([blade]));
console.log(`${blade.productName}: $${prices[0].unitPrice}`);

// Put two into the cart, and say where they go. The prices then hold until the cart changes.
const fulfillment = { mode: FulfillmentMode.HomeShipping };
await firstValueFrom(client.cart.addItem({ productId: blade.id, quantity: 2, fulfillment }));
const { addressId } = await firstValueFrom(
  client.address.addNewAddress({
    firstName: 'Jo',
    lastName: 'Bennett',
    addressLine1: '12 Oak Street',
    city: 'Nashville',
    state: 'TN',
    zipCode: '37201',
    email1: 'jo@example.com',
    phone1: '6155550142',
    isDefaultUserAddress: true,
    isPayPalAddress: false,
  }),
);
await firstValueFrom(client.cart.setShippingAddress(addressId));
const { orderId, orderPrice } = await firstValueFrom(client.cart.recalculateLockAndGetLightCart());

// Pay by card, whose number goes to the card gateway alone, and order.
const payment = { account: '4111111111111111', ccCVC: '123', expireDate: '12/39', ccBrand: 'visa' };
const amount = orderPrice.balanceDue;
await firstValueFrom(client.checkout.addCreditCardPayment({ addressId, amount, payment }));
await firstValueFrom(client.checkout.placeOrder());

// Follow the order: at first it is only a request, of the same id.
const confirmation = await firstValueFrom(client.orderConfirmation.getOrderConfirmationData(orderId));
console.log(confirmation.type);

export {};
