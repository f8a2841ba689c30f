import type { Fulfillment } from '@client/contract/commerce/fulfillment';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { fakeProduct } from '@test/fakes';
import type { BundleItem, SelfServedBundleConfig } from '@/core/navigation/routeParams';
import type { BundleStep } from './selfServedBundleBuilderRules';

/** The builder "Brake Kit". Its steps are single-select and skippable unless they say otherwise. */
export const fakeConfig = (steps: Partial<BundleStep>[], minSteps = 1) =>
  ({
    id: 'brakes',
    builderTitle: 'Brake Kit',
    type: 'Job',
    minSteps,
    steps: steps.map((step) => ({
      action: '/web/SearchResults?searchTerm=pads',
      multipleSelect: false,
      skippable: true,
      ...step,
    })),
  }) as SelfServedBundleConfig;

export const pickupAt = (storeId: string): Fulfillment => ({
  mode: FulfillmentMode.StorePickup,
  options: { storeId },
});

/** An item that was chosen at $8; its product costs $10 now. */
export const fakeItem = (
  id: string,
  quantity = 1,
  fulfillment: Fulfillment = { mode: FulfillmentMode.HomeShipping },
): BundleItem => ({
  product: fakeProduct({ id, partNumber: `P${id}`, productName: `Part ${id}` }),
  quantity,
  fulfillment,
  price: { id, loading: false, item: { id, unitPrice: 8, regularRetail: 8 } },
});
