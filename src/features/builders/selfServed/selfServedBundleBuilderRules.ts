import type { BundleItem, SelfServedBundle, SelfServedBundleConfig } from '@/core/navigation/routeParams';

export type BundleStep = SelfServedBundleConfig['steps'][number];

type Items = readonly BundleItem[];

export const getInitialBundle = ({ steps }: SelfServedBundleConfig): SelfServedBundle => steps.map(() => []);

/** Adds the item to a step, or replaces the step's item of the same product. A quantity of 0 removes it. */
export const saveItemToBundleStep = (
  bundle: SelfServedBundle,
  item: BundleItem,
  stepIndex: number,
): SelfServedBundle => bundle.map((items, index) => (index === stepIndex ? saveItem(items, item) : items));

function saveItem(items: Items, item: BundleItem) {
  const isSameProduct = ({ product }: BundleItem) => product.id === item.product.id;
  if (item.quantity === 0) return items.filter((held) => !isSameProduct(held));
  if (!items.some(isSameProduct)) return [...items, item];
  return items.map((held) => (isSameProduct(held) ? item : held));
}

export const isMultipleSelectStepValid = (items: Items, quantity: number): boolean =>
  items.reduce((sum, item) => sum + item.quantity, 0) >= quantity;

function isStepComplete(items: Items, { multipleSelect, qtyToAdd = 1 }: BundleStep) {
  if (items.length === 0) return false;
  return multipleSelect
    ? isMultipleSelectStepValid(items, qtyToAdd)
    : items.every(({ quantity }) => quantity >= qtyToAdd);
}

/** A bundle can be bought when every required step is complete, and at least `minSteps` steps in all. */
export function canBuyBundle(bundle: SelfServedBundle, { steps, minSteps }: SelfServedBundleConfig): boolean {
  const incomplete = steps.filter((step, index) => !isStepComplete(bundle[index] ?? [], step));
  return incomplete.every(({ skippable }) => skippable) && steps.length - incomplete.length >= minSteps;
}

/** The total in dollars, from the prices stored in the items. An item without a loaded price adds nothing. */
export const calculateBundleTotal = (bundle: SelfServedBundle): number =>
  bundle
    .flat()
    .reduce(
      (total, { price, quantity }) => total + (price.loading ? 0 : (price.item?.unitPrice ?? 0)) * quantity,
      0,
    );
