import { logger } from '@/core/api/logger';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import type { SelfServedBundle, SelfServedBundleConfig } from '@/core/navigation/routeParams';
import { useTask } from '@/core/streams/useTask';
import { CartService } from '@/core/thunks/CartService';
import { ToastService } from '@/core/toasts/ToastService';
import { getBuilderListParams, trackBundleEvent } from './bundleAnalytics';

/** Puts the whole bundle into the cart with one request, and opens the cart. */
export function useAddBundleToCart(
  bundle: SelfServedBundle,
  { builderTitle, type }: SelfServedBundleConfig,
  screen: 'overview' | 'step',
): [addToCart: () => void, isAdding: boolean] {
  const [run, isAdding] = useTask();

  const addItems = () => {
    trackBundleEvent(builderTitle, { action: 'add_to_cart', label: type.toLowerCase() });
    const trackingInformation = {
      page: `self_served_bundle_builder_page/${screen}` as const,
      ...getBuilderListParams(builderTitle),
    };
    return CartService.addItemsToCart(
      bundle.flat().map((addToCartParams) => ({ addToCartParams, trackingInformation })),
    );
  };
  const addToCart = () =>
    run(addItems, {
      next: () => NavigationService.navigate(Routes.CartCheckout()),
      error: (error) => {
        logger.warn('An error occurred while adding/updating items to cart', error);
        ToastService.showErrorToast(error);
      },
    });
  return [addToCart, isAdding];
}
