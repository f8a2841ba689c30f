import type { ReactNode } from 'react';
import { NavigationService } from '@/core/navigation/NavigationService';
import type { BundleItem, RouteParams } from '@/core/navigation/routeParams';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { ProductListSkeleton } from '@/features/product/card/ProductListSkeleton';
import { ProductListContainer } from '@/features/productList/screen/ProductListContainer';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { BundleStepFooter } from './BundleStepFooter';
import { getBuilderListParams } from './bundleAnalytics';
import { SelfServedBundleBuilderHeader } from './SelfServedBundleBuilderHeader';
import { SelfServedBundleBuilderPromoInfo } from './SelfServedBundleBuilderPromoInfo';
import { SelfServedBundleBuilderStepStyles } from './SelfServedBundleBuilderStepStyles';
import { renderQuantityAction, StepChoicesContext } from './StepQuantityAction';
import {
  type BundleStep,
  canBuyBundle,
  isMultipleSelectStepValid,
  saveItemToBundleStep,
} from './selfServedBundleBuilderRules';
import { useReturnToOverview } from './useReturnToOverview';
import { useStepChoices } from './useStepChoices';
import { useStepSearch } from './useStepSearch';

/** The products of one step of a builder. In a builder with a single step, this screen is the whole builder. */
export function SelfServedBundleBuilderStep() {
  const params = useRouteParams('SelfServedBundleBuilderStep');
  const { bundleConfig, bundleStepIndex } = params;
  // The overview of another builder, or of another flow of this one, goes back to an open step.
  const key = [bundleConfig.id, bundleStepIndex, bundleConfig.steps[bundleStepIndex]?.action].join();
  return <Step key={key} params={params} />;
}

function getStepTitle(
  builderTitle: string,
  stepTitle: string | undefined,
  multipleSelect: boolean,
  quantity: number,
) {
  if (!stepTitle) return builderTitle;
  return multipleSelect ? stepTitle : `${stepTitle} (QTY ${quantity})`;
}

function Step({ params }: { params: RouteParams['SelfServedBundleBuilderStep'] }) {
  const { bundleConfig, bundleStepIndex } = params;
  const { builderTitle, type, steps, promoSavings, promoDescription } = bundleConfig;
  const step = steps[bundleStepIndex] as BundleStep;
  const { stepTitle, multipleSelect, qtyToAdd = 0 } = step;
  const requiredQuantity = qtyToAdd > 0 ? qtyToAdd : 1;
  const isOnlyStep = steps.length === 1;

  const { searchPreferences, ...refinement } = useStepSearch(params);
  const { returnToOverview, rememberVehicle } = useReturnToOverview(params);
  const { bundle, items, choices, saveItem, getProductStyles, isStockShort } = useStepChoices(
    params,
    step,
    isOnlyStep,
  );
  const hasEnough = isMultipleSelectStepValid(items, requiredQuantity);

  const finish = () => returnToOverview(bundle);
  const finishSingleChoice = useStableCallback((item: BundleItem) => {
    if (!multipleSelect) returnToOverview(saveItemToBundleStep(bundle, item, bundleStepIndex));
  });

  const headerActions = isOnlyStep
    ? { actionLabel: 'Cancel', onAction: () => NavigationService.pop() }
    : {
        onBackButtonPress: () => returnToOverview(params.bundle),
        actionLabel: 'Done',
        onAction: finish,
        isPositiveAction: true,
        actionDisabled: multipleSelect && !hasEnough,
      };
  const renderHeader = (strip?: ReactNode) => (
    <SelfServedBundleBuilderHeader
      {...headerActions}
      title={getStepTitle(builderTitle, stepTitle, multipleSelect, requiredQuantity)}
    >
      {strip}
    </SelfServedBundleBuilderHeader>
  );
  const footer = (isOnlyStep || multipleSelect) && (
    <BundleStepFooter
      bundle={bundle}
      bundleConfig={bundleConfig}
      items={items}
      isOnlyStep={isOnlyStep}
      disabled={isStockShort || !(isOnlyStep ? canBuyBundle(bundle, bundleConfig) : hasEnough)}
      onDone={finish}
    />
  );
  const info = isOnlyStep
    ? { promoSavings, promoDescription, isMainScreen: true }
    : { promoSavings: step.rulesInstructions, withSmallTitle: true };

  if (!searchPreferences) {
    return (
      <ScreenLayout header={renderHeader()} footer={footer}>
        <ProductListSkeleton />
      </ScreenLayout>
    );
  }
  return (
    <StepChoicesContext value={choices}>
      <ProductListContainer
        {...listOptions}
        {...refinement}
        searchPreferences={searchPreferences}
        onSearchResultExtraDataChange={rememberVehicle}
        renderCustomHeader={renderHeader}
        flatListHeader={<SelfServedBundleBuilderPromoInfo {...info} withAdditionalTopMargin />}
        footer={footer}
        itemsInCollection={items}
        saveToCollection={saveItem}
        onItemSaved={finishSingleChoice}
        defaultQuantity={multipleSelect ? 1 : requiredQuantity}
        renderCustomProductAction={multipleSelect ? renderQuantityAction : undefined}
        getProductStyles={getProductStyles}
        saveItemLabel={`Add to ${type}`}
        additionalNearStoreInstockLabel={type}
        showPromotion={step.displayPromoCode}
        trackingListParams={
          isOnlyStep || !stepTitle
            ? getBuilderListParams(builderTitle)
            : { listName: builderTitle, listId: stepTitle }
        }
      />
    </StepChoicesContext>
  );
}

/** How every step's list differs from a plain one. */
const listOptions = {
  savedItemLabel: 'Added',
  showViewInCart: false,
  showPriceEachLabel: true,
  productCardStyle: SelfServedBundleBuilderStepStyles.unselected,
  customProductActionRequiresFulfillment: true,
  preventPartNumberSearchRedirect: true,
  useProductDetailsTray: true,
  // A reload after the store prompt's "YES!" would unmount the card before it reports its item.
  shouldReloadWhenDefaultStoreIdChanges: false,
  // The filters of the step's URL are what makes it this step.
  skipDefaultVehicleChangeCleanup: true,
  skipNonSelectableFiltersCleanup: true,
};
