import { useCallback, useMemo } from 'react';
import { StyleSheet } from 'react-native';
import { catchError, merge } from 'rxjs';
import { useComplexViewTracking } from '@/core/analytics/useComplexViewTracking';
import { WebsiteUrlBuilder } from '@/core/catalog/WebsiteUrlBuilder';
import type { RouteParams } from '@/core/navigation/routeParams';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { useActions } from '@/core/store/useActions';
import { ignoreLoggedError } from '@/core/streams/ignoreLoggedError';
import { getGarage } from '@/core/thunks/garageActions';
import { refreshDefaultStoreId } from '@/core/thunks/storesActions';
import { ProductHeader } from '@/features/search/header/ProductHeader';
import { wunderkind } from '@/platform/vendors/wunderkind';
import { palette } from '@/ui/base/palette';
import { Loading } from '@/ui/screen/Loading';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { useDelayedScreenFocus } from '@/ui/screen/useDelayedScreenFocus';
import { useScreenFocusEffect } from '@/ui/screen/useScreenFocusEffect';
import { useProduct } from '../common/useProduct';
import { useACESFitment } from '../fitment/useACESFitment';
import { useProductPrices } from '../pricing/useProductPrices';
import { MissingProductDetails } from './MissingProductDetails';
import { ProductDetails } from './ProductDetails';
import { useFitmentVehicle } from './useFitmentVehicle';

const actions = { refreshDefaultStoreId, getGarage };
const fitmentOptions = { provideAlternativeProducts: true, numberOfAlternativeProducts: 25 };

/** The product details screen. */
export function ProductDetailsContainer() {
  const params = useRouteParams('ProductDetails');
  // A scan or a link returns to this screen with another product, which must inherit nothing from the last.
  return <ProductDetailsScreen key={`${params.productId}/${params.fitmentVehicle?.id}`} {...params} />;
}

function ProductDetailsScreen({
  productId,
  fitmentVehicle: initialVehicle,
  goBack,
  campaignData,
  ...options
}: RouteParams['ProductDetails']) {
  useReloadStoreAndGarage();
  const fitmentVehicle = useFitmentVehicle(initialVehicle);
  const { data: product, loading } = useProduct(productId, fitmentVehicle);
  const products = useMemo(() => (product ? [product] : []), [product]);
  const productsToFit = useMemo(() => (options.showFitment ? products : []), [options.showFitment, products]);
  const prices = useProductPrices(products, { withDailyPromotion: true });
  const { getACESFitment, fitmentVehicleSpecLink } = useACESFitment(
    productsToFit,
    fitmentVehicle?.id,
    fitmentOptions,
  );

  const { isFocused } = useDelayedScreenFocus({
    isReady: !!product,
    operation: () => {
      if (product)
        wunderkind.trackScreenViewEvent(WebsiteUrlBuilder.getProductDetailsUrl(product), 'PRODUCT');
    },
  });
  const price = prices.getPrice(productId);
  useComplexViewTracking({
    screen: 'ProductDetails',
    payload: () => product && { product, price: price.item },
    campaignData,
    isScreenLoading: !isFocused || !product || prices.loading || price.loading,
  });

  return (
    <ScreenLayout
      withKeyboardAvoidingView={false}
      header={<ProductHeader centered navigateBack={goBack} />}
      style={{ container: styles.screen }}
    >
      <Loading isLoading={loading}>
        {product && (
          <ProductDetails
            {...options}
            product={product}
            fitmentVehicle={fitmentVehicle}
            getACESFitment={getACESFitment}
            fitmentVehicleSpecLink={fitmentVehicleSpecLink}
            getPrice={prices.getPrice}
            productPromotion={prices.productPromotion}
            addToCartActive
          />
        )}
        {!product && !loading && <MissingProductDetails />}
      </Loading>
    </ScreenLayout>
  );
}

/** Either may have changed on another device. The thunks log a failure, and the stored values stay in use. */
function useReloadStoreAndGarage() {
  const store = useActions(actions);
  useScreenFocusEffect(
    useCallback(() => {
      const subscription = merge(
        store.refreshDefaultStoreId().pipe(catchError(ignoreLoggedError)),
        store.getGarage().pipe(catchError(ignoreLoggedError)),
      ).subscribe();
      return () => subscription.unsubscribe();
    }, [store]),
  );
}

const styles = StyleSheet.create({ screen: { backgroundColor: palette.pure } });
