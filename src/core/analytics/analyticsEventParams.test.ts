import {
  getEventCategoryByRoute,
  getEventLocationIdByRouteName,
  getTrackingProductListId,
} from './analyticsEventParams';

test.each([
  ['Products', 'product list screen', 'product list screen'],
  ['ProductDetails', 'product detail screen', 'product details screen'],
  ['SavedForLater', undefined, 'saved for later screen'],
  ['Home', 'home screen', undefined],
])('%s has the category "%s" and the location "%s"', (route, category, location) => {
  expect([getEventCategoryByRoute(route), getEventLocationIdByRouteName(route)]).toEqual([
    category,
    location,
  ]);
});

const brand = { name: 'Pro', term: 'pro' };

test.each([
  [{ searchPhrase: 'pads' }, true, 'parts interchange plp'],
  [{ searchPhrase: 'pads', brand }, false, 'search plp'],
  [{ searchCategory: { name: 'Brakes', groupId: '1' }, brand }, false, 'category plp'],
  [{ brand, productIds: ['1'] }, false, 'brand plp'],
  [{ interchangePartNumber: 'P1', productIds: ['1'] }, false, 'parts interchange plp'],
  [{ productIds: ['1'] }, false, 'product ids plp'],
  [{ upc: '1' }, false, undefined],
])('the list of %j (interchangeable parts: %s) is "%s"', (search, showsInterchangeableParts, id) => {
  expect(getTrackingProductListId(search, showsInterchangeableParts)).toBe(id);
});
