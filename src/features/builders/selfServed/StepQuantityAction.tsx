import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { createContext, use } from 'react';
import type { BundleItem } from '@/core/navigation/routeParams';
import { ProductQuantityPicker } from '@/features/fulfillment/addToCart/ProductQuantityPicker';
import { toCartItemFulfillment } from '@/features/fulfillment/common/fulfillmentUtils';
import type { ProductCardProps } from '@/features/product/card/ProductCard';

interface StepChoices {
  items: readonly BundleItem[];
  /** Gets the item with its new quantity, which is 0 for a deletion. */
  onQuantityChange: (item: BundleItem) => void;
  /** Reports whether a chosen product's quantity exceeds the stock of its pickup store. */
  onStockChange: (productId: string, isShort: boolean) => void;
}

/** Reaches the pickers past their cards, so that a change of quantity doesn't render every card of the list. */
export const StepChoicesContext = createContext<StepChoices | undefined>(undefined);

type CardData = Parameters<NonNullable<ProductCardProps['renderCustomAction']>>[0];

/** The action on the cards of a multiple-select step. The key gives a recycled card a fresh picker. */
export const renderQuantityAction = (card: CardData) => (
  <StepQuantityAction key={card.product.id} {...card} />
);

const hasNotEnoughQuantity = (
  mode: FulfillmentMode | undefined,
  quantity: number,
  maxAvailability?: number,
) => mode === FulfillmentMode.StorePickup && maxAvailability !== undefined && maxAvailability < quantity;

function StepQuantityAction({ product, price, quantity, fulfillmentOption, maxAvailability }: CardData) {
  const step = use(StepChoicesContext);
  if (!step) throw new Error('A quantity action needs a StepChoicesContext');
  const chosen = step.items.find((item) => item.product.id === product.id);
  const isShort = hasNotEnoughQuantity(fulfillmentOption.mode, quantity, maxAvailability);

  const setQuantity = (value: number) => {
    // A card has no pickup store while the quantity exceeds the stock; the item still has one.
    const fulfillment = toCartItemFulfillment(fulfillmentOption) ?? chosen?.fulfillment;
    if (fulfillment) step.onQuantityChange({ product, quantity: value, fulfillment, price });
  };
  return (
    <ProductQuantityPicker
      allowRemoval
      hideQuantityLabel
      hidePlaceholder
      quantity={chosen?.quantity ?? 0}
      additionDisabled={isShort}
      onAdditionAbilityChange={() => step.onStockChange(product.id, !!chosen && isShort)}
      onChange={setQuantity}
      onDelete={() => setQuantity(0)}
    />
  );
}
