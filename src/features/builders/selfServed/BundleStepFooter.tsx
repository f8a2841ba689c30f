import { useSelector } from 'react-redux';
import type { BundleItem, SelfServedBundle, SelfServedBundleConfig } from '@/core/navigation/routeParams';
import { getDefaultStoreId } from '@/core/store/stores';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { useChangeStorePrompt } from '@/features/fulfillment/addToCart/useChangeStorePrompt';
import { getStoreId } from '@/features/fulfillment/common/fulfillmentUtils';
import { LoadingScreen } from '@/ui/screen/LoadingScreen';
import { SelfServedBundleBuilderFooter } from './SelfServedBundleBuilderFooter';
import { calculateBundleTotal } from './selfServedBundleBuilderRules';
import { useAddChosenBundle } from './useAddChosenBundle';

interface Props {
  bundle: SelfServedBundle;
  bundleConfig: SelfServedBundleConfig;
  /** The items of this step. */
  items: readonly BundleItem[];
  /** The step is the whole builder: the footer shows the total and leads to the cart. */
  isOnlyStep: boolean;
  disabled: boolean;
  /** Ends a step of a larger builder. */
  onDone: () => void;
}

/** A step's footer. If the items come from other stores only, it first offers to make the last one the default. */
export function BundleStepFooter({ bundle, bundleConfig, items, isOnlyStep, disabled, onDone }: Props) {
  const { type } = bundleConfig;
  const defaultStoreId = useSelector(getDefaultStoreId);
  const [addToCart, isAdding] = useAddChosenBundle(bundle, bundleConfig, 'step');
  const [askToChangeStore, changeStorePrompt] = useChangeStorePrompt();

  const proceed = useStableCallback(isOnlyStep ? addToCart : onDone);
  const press = () => {
    const storeIds = items.flatMap(({ fulfillment }) => getStoreId(fulfillment) ?? []);
    const storeId = storeIds.at(-1);
    if (storeId && storeIds.every((id) => id !== defaultStoreId)) askToChangeStore(storeId, proceed);
    else proceed();
  };

  return (
    <>
      <SelfServedBundleBuilderFooter
        label={isOnlyStep ? `Add ${type} to Cart` : `Add to ${type}`}
        showBundleInfo={isOnlyStep}
        bundleType={type}
        total={calculateBundleTotal(bundle)}
        disabled={disabled || isAdding}
        onPress={press}
      />
      {changeStorePrompt}
      <LoadingScreen isLoading={isAdding} mustFinish />
    </>
  );
}
