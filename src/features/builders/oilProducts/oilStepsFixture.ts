import { FitmentStatus } from '@client/contract/catalog/fitmentEnums';
import type { OilBundleOffer } from '@client/contract/catalog/oilBundle';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { fakeProduct } from '@test/fakes';
import type { OilBundleItem } from '@/core/navigation/routeParams';

export const exactFit = { isFitted: true, fitmentStatus: FitmentStatus.Exact };

/** A product whose id is also its name and part number. */
export const productNamed = (id: string, fields: Parameters<typeof fakeProduct>[0] = {}) =>
  fakeProduct({ id, productName: id, partNumber: id, ...fields });

export const fakeOffer = (oilIds: string[], fields: Partial<OilBundleOffer> = {}): OilBundleOffer => ({
  name: 'Bundle',
  shortDescription: '',
  subtext: '',
  imagePath: '',
  oilIdentifier: 'oil',
  filterIdentifier: 'standard',
  filterIdentifiers: ['standard'],
  price: '34.99',
  viscosities: oilIds.map((oilProductId) => ({ name: '5W30', oilProductId })),
  ...fields,
});

export const lineOf = (product: OilBundleItem['product']): OilBundleItem => ({
  product,
  quantity: 1,
  fulfillment: { mode: FulfillmentMode.HomeShipping },
  price: { id: product.id, loading: false },
});
