import { useState } from 'react';
import { useSelector } from 'react-redux';
import type { BundleItem, SelfServedBundle, SelfServedBundleConfig } from '@/core/navigation/routeParams';
import { getDefaultStoreId } from '@/core/store/stores';
import { ChangeStorePopup } from '@/features/fulfillment/addToCart/ChangeStorePopup';
import { getStoreId } from '@/features/fulfillment/common/fulfillmentUtils';
import { SelfServedBundleBuilderFooter } from './SelfServedBundleBuilderFooter';
import { useAddBundleToCart } from './useAddBundleToCart';
import { useBundleTotal } from './useBundleTotal';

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
  const [addToCart, isAdding] = useAddBundleToCart(bundle, bundleConfig, 'step');
  const total = useBundleTotal(bundle);
  const [prompt, setPrompt] = useState<{ storeId: string; isVisible: boolean }>();

  const proceed = isOnlyStep ? addToCart : onDone;
  const press = () => {
    const storeIds = items.flatMap(({ fulfillment }) => getStoreId(fulfillment) ?? []);
    const storeId = storeIds.at(-1);
    if (storeId && storeIds.every((id) => id !== defaultStoreId)) setPrompt({ storeId, isVisible: true });
    else proceed();
  };

  return (
    <>
      <SelfServedBundleBuilderFooter
        label={isOnlyStep ? `Add ${type} to Cart` : `Add to ${type}`}
        showBundleInfo={isOnlyStep}
        bundleType={type}
        total={total}
        disabled={disabled}
        isLoading={isAdding}
        onPress={press}
      />
      {prompt && (
        <ChangeStorePopup
          isVisible={prompt.isVisible}
          chosenStoreId={prompt.storeId}
          onDismiss={() => setPrompt({ ...prompt, isVisible: false })}
          modalDidHide={() => {
            setPrompt(undefined);
            proceed();
          }}
        />
      )}
    </>
  );
}
