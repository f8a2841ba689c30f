import { useNavigation } from '@react-navigation/native';
import { useMemo, useRef } from 'react';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import type { BundleItem } from '@/core/navigation/routeParams';
import { SelfServedBundleBuilderSequenceRouteNames } from '@/core/navigation/routeSequences';
import { goBackToFirstRouteNotIn } from '@/core/navigation/routeStack';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { ProductTrays, type ProductTraysHandle } from '@/features/productList/screen/ProductTrays';
import { scale } from '@/ui/base/scale';
import { LoadingScreen } from '@/ui/screen/LoadingScreen';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { BundleSections } from './BundleSections';
import { trackBundleEvent, trackDeleteFromBundle } from './bundleAnalytics';
import { SelfServedBundleBuilderFooter } from './SelfServedBundleBuilderFooter';
import { SelfServedBundleBuilderHeader } from './SelfServedBundleBuilderHeader';
import { SelfServedBundleBuilderProductCard } from './SelfServedBundleBuilderProductCard';
import {
  calculateBundleTotal,
  canBuyBundle,
  getInitialBundle,
  saveItemToBundleStep,
} from './selfServedBundleBuilderRules';
import { useAddChosenBundle } from './useAddChosenBundle';
import { useBundle } from './useBundle';
import { useBundleProducts } from './useBundleProducts';

/** The hub of a builder that the server configures: what has been chosen in each step, and the way to the cart. */
export function SelfServedBundleBuilderOverview() {
  const navigation = useNavigation();
  const { bundleConfig, bundle: passed, vehicle } = useRouteParams('SelfServedBundleBuilderOverviewScreen');
  const { builderTitle, type, steps } = bundleConfig;
  const emptyBundle = useMemo(() => getInitialBundle(bundleConfig), [bundleConfig]);
  const [bundle, setBundle] = useBundle(passed ?? emptyBundle);
  const { judgedBundle, ...cardData } = useBundleProducts(bundle, builderTitle, vehicle);
  const [addToCart, isAdding] = useAddChosenBundle(bundle, bundleConfig, 'overview');
  const canBuy = useMemo(() => canBuyBundle(bundle, bundleConfig), [bundle, bundleConfig]);
  const trays = useRef<ProductTraysHandle>(null);

  const leaveBuilder = () =>
    goBackToFirstRouteNotIn(SelfServedBundleBuilderSequenceRouteNames, navigation.getState()?.routes ?? []);
  const openStep = (bundleStepIndex: number) => {
    const label = steps[bundleStepIndex]?.stepTitle?.toLowerCase();
    if (label) trackBundleEvent(builderTitle, { action: 'select from list', label });
    NavigationService.navigate(
      Routes.SelfServedBundleBuilderStep({ bundle, bundleStepIndex, vehicle, bundleConfig }),
    );
  };
  const updateItem = (item: BundleItem, stepIndex: number) => {
    if (item.quantity === 0) trackDeleteFromBundle(builderTitle, item.product.id);
    setBundle((latest) => saveItemToBundleStep(latest, item, stepIndex));
  };
  const renderItem = (item: BundleItem, stepIndex: number) => (
    <SelfServedBundleBuilderProductCard
      {...cardData}
      builderTitle={builderTitle}
      additionalNearStoreInstockLabel={type}
      productParams={item}
      minQuantity={steps[stepIndex]?.qtyToAdd}
      saveItem={(changed) => updateItem(changed, stepIndex)}
      openProductDetails={(product) => trays.current?.openDetails(product)}
      style={cardStyle}
    />
  );

  return (
    <ScreenLayout
      header={
        <SelfServedBundleBuilderHeader title={builderTitle} actionLabel="Cancel" onAction={leaveBuilder} />
      }
      footer={
        <SelfServedBundleBuilderFooter
          label={`Add ${type} to Cart`}
          bundleType={type}
          total={calculateBundleTotal(bundle)}
          disabled={!canBuy || isAdding}
          onPress={addToCart}
        />
      }
      popup={
        <ProductTrays
          ref={trays}
          getPrice={cardData.getPrice}
          fitmentVehicle={cardData.fitmentVehicle}
          allowFitmentManageGarage={false}
        />
      }
    >
      <BundleSections
        bundle={judgedBundle}
        bundleConfig={bundleConfig}
        renderItem={renderItem}
        onSelectFromList={openStep}
      />
      <LoadingScreen isLoading={isAdding} mustFinish />
    </ScreenLayout>
  );
}

// Not in a style sheet: in the browser, the card's own vertical margin would win over that.
const cardStyle = { marginTop: 0, marginBottom: scale(12) };
