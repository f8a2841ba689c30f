import { logger } from '@/core/api/logger';
import type { SelfServedBundle, SelfServedBundleConfig } from '@/core/navigation/routeParams';
import { useAddBundleToCart } from '../common/useAddBundleToCart';
import { getBuilderListParams, trackBundleEvent } from './bundleAnalytics';

/** Returns the press handler that adds all items of all steps to the cart. */
export function useAddChosenBundle(
  bundle: SelfServedBundle,
  { builderTitle, type }: SelfServedBundleConfig,
  screen: 'overview' | 'step',
): [addToCart: () => void, isAdding: boolean] {
  const [add, isAdding] = useAddBundleToCart({
    page: `self_served_bundle_builder_page/${screen}`,
    ...getBuilderListParams(builderTitle),
  });
  const addToCart = () =>
    add(bundle.flat(), {
      onStart: () => trackBundleEvent(builderTitle, { action: 'add_to_cart', label: type.toLowerCase() }),
      onFailed: (error) => logger.warn('An error occurred while adding/updating items to cart', error),
    });
  return [addToCart, isAdding];
}
