/*
 * Runs the groups of client operations against one shared shop, then checks that its `neverCalled`
 * collection has been emptied.
 */
import { cartOperations } from './operations/cart';
import { catalogueOperations } from './operations/catalogue';
import { checkoutOperations } from './operations/checkout';
import { loyaltyOperations } from './operations/loyalty';
import { openShop } from './operations/openShop';
import { peopleOperations } from './operations/people';
import { vehicleOperations } from './operations/vehicles';

const shop = openShop();

describe('the catalogue', () => catalogueOperations(shop));
describe('people', () => peopleOperations(shop));
describe('the loyalty programme', () => loyaltyOperations(shop));
describe('vehicles and stores', () => vehicleOperations(shop));
describe('the cart', () => cartOperations(shop));
describe('checkout and orders', () => checkoutOperations(shop));

// Has to stay last: Jest runs tests in the order they are defined, and this one reads what the
// groups above left over.
test('no operation is forgotten', () => {
  expect([...shop.neverCalled]).toEqual([]);
});
