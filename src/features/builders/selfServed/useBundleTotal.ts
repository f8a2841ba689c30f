import { useMemo } from 'react';
import type { BundleItem, SelfServedBundle } from '@/core/navigation/routeParams';
import { useProductPrices } from '@/features/product/pricing/useProductPrices';
import { calculateBundleTotal } from './selfServedBundleBuilderRules';

const lacksPrice = ({ price }: BundleItem) => price.loading || !price.item;

/** The bundle's total. An item can be chosen before its price has arrived; that price is then loaded here. */
export function useBundleTotal(bundle: SelfServedBundle): number {
  const unpriced = useMemo(() => {
    const items = bundle.flat().filter(lacksPrice);
    return items.length > 0 ? items.map(({ product }) => product) : undefined;
  }, [bundle]);
  const { getPrice } = useProductPrices(unpriced);

  return useMemo(() => {
    const withPrice = (item: BundleItem) =>
      lacksPrice(item) ? { ...item, price: getPrice(item.product.id) } : item;
    return calculateBundleTotal(bundle.map((items) => items.map(withPrice)));
  }, [bundle, getPrice]);
}
