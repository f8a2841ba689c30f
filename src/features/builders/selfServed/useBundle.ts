import type { ProductPriceWithDiscountInfo } from '@client/contract/catalog/price';
import { useState } from 'react';
import { APIClient } from '@/core/api/APIClient';
import { usePriceChanges } from '@/core/api/usePriceChanges';
import { pickPriced } from '@/core/catalog/pickPriced';
import type { SelfServedBundle } from '@/core/navigation/routeParams';
import { useTask } from '@/core/streams/useTask';
import { ToastService } from '@/core/toasts/ToastService';

/**
 * A screen's own copy of the bundle that it was passed; passing another one starts over. The items keep the
 * prices they were chosen at, unless the app returns with new prices.
 */
export function useBundle(passed: SelfServedBundle) {
  const [bundle, setBundle] = useState(passed);
  const [copied, setCopied] = useState(passed);
  if (copied !== passed) {
    setCopied(passed);
    setBundle(passed);
  }

  const [run, isRepricing] = useTask();
  const reprice = () => {
    const products = bundle.flat().map(({ product }) => product);
    if (products.length === 0) return;
    run(() => APIClient.productPricing.getPricesForProducts(products), {
      next: ({ prices }) => setBundle((latest) => withPrices(latest, pickPriced(prices))),
      error: ToastService.showErrorToast,
    });
  };
  usePriceChanges(reprice, { isPaused: isRepricing });

  return [bundle, setBundle] as const;
}

const withPrices = (bundle: SelfServedBundle, prices: readonly ProductPriceWithDiscountInfo[]) =>
  bundle.map((items) =>
    items.map((held) => {
      const item = prices.find(({ id }) => id === held.product.id);
      return item ? { ...held, price: { id: item.id, loading: false, item } } : held;
    }),
  );
