import { useMemo, useRef, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import type { OilBundleItem } from '@/core/navigation/routeParams';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { getVehicle } from '@/core/store/garage';
import type { RootState } from '@/core/store/RootState';
import { CustomerServiceMessage } from '@/features/fulfillment/addToCart/CustomerServiceMessage';
import { describeProduct } from '@/features/product/common/describeProduct';
import { useACESFitment } from '@/features/product/fitment/useACESFitment';
import { useProductPrices } from '@/features/product/pricing/useProductPrices';
import { ProductTrays, type ProductTraysHandle } from '@/features/productList/screen/ProductTrays';
import { scale } from '@/ui/base/scale';
import { InformativeModal } from '@/ui/modals/InformativeModal';
import { Loading } from '@/ui/screen/Loading';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { useViewItemListTracking } from '@/ui/screen/useViewItemListTracking';
import { calculateTotalPrice } from '../oilProducts/calculateTotalPrice';
import { isExactFit } from '../oilProducts/isExactFit';
import { OilBundleBuilderFooter } from '../oilProducts/OilBundleBuilderFooter';
import { OilBundleBuilderHeader } from '../oilWizard/OilBundleBuilderHeader';
import { OilBundleBuilderWizard } from '../oilWizard/OilBundleBuilderWizard';
import { OilBundleStepTitle } from '../oilWizard/OilBundleStepTitle';
import { trackOilBundleEvent } from '../oilWizard/trackOilBundleEvent';
import { OilBundleBuilderCard } from './OilBundleBuilderCard';
import { ReviewAddonRow } from './ReviewAddonRow';
import { reviewList } from './reviewList';
import { useAddReviewedBundle } from './useAddReviewedBundle';

type Product = OilBundleItem['product'];

/** The last screen of the oil bundle builder: the shopper may still remove add-ons, then adds all to the cart. */
export function Review() {
  const params = useRouteParams('OilBundleBuilderReview');
  const { vehicleId, oilBundle, oilProduct, filter } = params;
  const vehicle = useSelector((state: RootState) => getVehicle(state, vehicleId));
  const [addons, setAddons] = useState(params.addons ?? []);
  const lines = [oilProduct, filter, ...addons];
  const choices = { ...params, addons };

  // Removed add-ons stay in this list, so that a removal loads nothing.
  const products = useMemo(
    () => [params.oilProduct, params.filter, ...(params.addons ?? [])].map(({ product }) => product),
    [params],
  );
  const { getPrice, loading: isLoadingPrices } = useProductPrices(products);
  const { getACESFitment, fitmentVehicleSpecLink } = useACESFitment(products, vehicle?.id);
  useViewItemListTracking({
    ...reviewList,
    isReady: !isLoadingPrices,
    listItems: lines.map(({ product }) => describeProduct(product, getPrice)),
  });

  const { addToCart, isAdding, isBlocked, unblock, errorDialog } = useAddReviewedBundle();
  const remove = (productId: string) => {
    setAddons((current) => current.filter(({ product }) => product.id !== productId));
    trackOilBundleEvent('review project - remove', `product sku ${productId}`);
    unblock();
  };
  const backToAddons = () => NavigationService.navigate(Routes.OilBundleBuilderAddons(choices));

  const trays = useRef<ProductTraysHandle>(null);
  const showDetails = (product: Product) => trays.current?.openDetails(product);

  return (
    <ScreenLayout
      header={<OilBundleBuilderHeader onBackButtonPress={backToAddons} />}
      footer={
        <OilBundleBuilderFooter
          orderTotalLabel="Bundle Total"
          orderTotal={calculateTotalPrice(addons, oilBundle.price, getPrice)}
          isLoadingTotalPrice={isLoadingPrices}
          shouldDisplayButton
          buttonLabel="Add to Cart"
          buttonDisabled={isAdding || isBlocked}
          onButtonPress={() => addToCart(lines)}
        />
      }
      popup={
        <ProductTrays
          ref={trays}
          getPrice={getPrice}
          fitmentVehicle={vehicle}
          showsFitment={(product) => isExactFit(product, getACESFitment)}
        />
      }
    >
      <OilBundleBuilderWizard steps={5} currentStep={5} {...choices}>
        <Loading isLoading={isAdding} mustFinish>
          <ScrollView contentContainerStyle={styles.list}>
            <OilBundleStepTitle title="Review Your Project" />
            {[oilProduct, filter].map(({ product }) => (
              <OilBundleBuilderCard
                key={product.id}
                product={product}
                showFitment={isExactFit(product, getACESFitment)}
                fitmentVehicle={vehicle}
                getACESFitment={getACESFitment}
                fitmentVehicleSpecLink={fitmentVehicleSpecLink}
                showMoreDetails={() => showDetails(product)}
              />
            ))}
            {addons.map(({ product }, index) => (
              <ReviewAddonRow
                // biome-ignore lint/suspicious/noArrayIndexKey: two lines may hold the same product
                key={`${product.id} ${index}`}
                product={product}
                showMoreDetails={() => showDetails(product)}
                onRemove={() => remove(product.id)}
              />
            ))}
          </ScrollView>
        </Loading>
      </OilBundleBuilderWizard>
      <InformativeModal {...errorDialog} message={<CustomerServiceMessage />} />
    </ScreenLayout>
  );
}

const styles = StyleSheet.create({ list: { paddingBottom: scale(16) } });
