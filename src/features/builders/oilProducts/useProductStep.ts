import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import type { ProductCardProps } from '@/features/product/card/ProductCard';
import { type CardList, useProductCards } from '../common/useProductCards';

/** What the oil, filter and add-on steps share. */
export function useProductStep({ listId, ...list }: CardList & { listId: string }) {
  const { getCardProps, trayProps } = useProductCards(list, { listName: 'oil bundle builder', listId });
  return {
    trayProps,
    getCardProps: (product: ProductWithOldPrice): ProductCardProps => ({
      ...getCardProps(product),
      buttonLabel: 'Add to Bundle',
      additionalNearStoreInstockLabel: 'Bundle',
      openProductDetails: () => trayProps.ref.current?.openDetails(product),
    }),
  };
}
