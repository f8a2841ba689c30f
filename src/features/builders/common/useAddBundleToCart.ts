import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import type { OilBundleItem } from '@/core/navigation/routeParams';
import { useTask } from '@/core/streams/useTask';
import { CartService } from '@/core/thunks/CartService';

type Tracking = Parameters<typeof CartService.addItemsToCart>[0][number]['trackingInformation'];

interface Handlers {
  /** Not called for a press that is ignored because the first one is still running. */
  onStart?: () => void;
  onAdded?: () => void;
  onFailed: (error: Error) => void;
}

/** Returns a function that puts a bundle into the cart with one request, and opens the cart. */
export function useAddBundleToCart(trackingInformation: Tracking) {
  const [run, isAdding] = useTask();
  const addToCart = (items: readonly OilBundleItem[], { onStart, onAdded, onFailed }: Handlers) => {
    const requests = items.map((addToCartParams) => ({ addToCartParams, trackingInformation }));
    const start = () => {
      onStart?.();
      return CartService.addItemsToCart(requests);
    };
    run(start, {
      next: () => {
        onAdded?.();
        NavigationService.navigate(Routes.CartCheckout());
      },
      error: onFailed,
    });
  };
  return [addToCart, isAdding] as const;
}
