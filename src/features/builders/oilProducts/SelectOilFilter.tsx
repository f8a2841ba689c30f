import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import { useMemo } from 'react';
import { FlatList } from 'react-native';
import { useSelector } from 'react-redux';
import type { ProductPriceAsyncState } from '@/core/catalog/ProductPriceAsyncState';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import type { OilBundleItem } from '@/core/navigation/routeParams';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { getVehicle } from '@/core/store/garage';
import type { RootState } from '@/core/store/RootState';
import { usePlainObservable } from '@/core/streams/usePlainObservable';
import { ProductCard } from '@/features/product/card/ProductCard';
import { useACESFitment } from '@/features/product/fitment/useACESFitment';
import { ProductTrays } from '@/features/productList/screen/ProductTrays';
import { Loading } from '@/ui/screen/Loading';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { useLeaveOnError } from '../common/useLeaveOnError';
import { OilBundleBuilderHeader } from '../oilWizard/OilBundleBuilderHeader';
import { OilBundleBuilderService } from '../oilWizard/OilBundleBuilderService';
import { OilBundleBuilderWizard } from '../oilWizard/OilBundleBuilderWizard';
import { parseBundlePrice } from './calculateTotalPrice';
import { isExactFit } from './isExactFit';
import { OilBundleBuilderFooter } from './OilBundleBuilderFooter';
import { stepListProps } from './stepListProps';
import { useProductStep } from './useProductStep';

const noFilters: ProductWithOldPrice[] = [];

/** The offer's price covers the filter. */
const getPrice = (id: string): ProductPriceAsyncState => ({
  id: `price for oil filter ${id}`,
  loading: false,
  item: { id, unitPrice: 0, regularRetail: 0 },
});

/** Step 4 of the oil bundle builder: choosing one of the offer's filters that fit the vehicle exactly. */
export function SelectOilFilter() {
  const { vehicleId, selectedFilters, oilBundle, oilProduct } = useRouteParams(
    'OilBundleBuilderSelectFilter',
  );
  const choices = { vehicleId, selectedFilters, oilBundle, oilProduct };
  const vehicle = useSelector((state: RootState) => getVehicle(state, vehicleId));
  const {
    data: loaded = noFilters,
    loading,
    error,
  } = usePlainObservable(OilBundleBuilderService.loadOilFilters, [oilBundle.filterIdentifiers, vehicle], {
    retryOnScreenFocus: false,
  });
  useLeaveOnError(
    error,
    'There was an error loading the oil filters. Please try again.',
    'OilBundleBuilderSelectVehicle',
  );
  const { isLoading: isLoadingFitment, ...fitment } = useACESFitment(loaded, vehicle?.id);
  const { getACESFitment } = fitment;
  const products = useMemo(
    () => loaded.filter((product) => isExactFit(product, getACESFitment)),
    [loaded, getACESFitment],
  );
  const { getCardProps, trayProps } = useProductStep({
    products,
    getPrice,
    listId: 'select oil filter plp',
    isLoading: loading || isLoadingFitment,
  });

  const choose = (filter: OilBundleItem) =>
    NavigationService.navigate(Routes.OilBundleBuilderAddons({ ...choices, filter }));

  return (
    <ScreenLayout
      header={<OilBundleBuilderHeader />}
      footer={
        <OilBundleBuilderFooter
          orderTotalLabel="Bundle Total"
          orderTotal={parseBundlePrice(oilBundle.price)}
        />
      }
      popup={<ProductTrays {...trayProps} fitmentVehicle={vehicle} isIncludedInBundlePrice />}
    >
      <OilBundleBuilderWizard steps={5} currentStep={4} {...choices}>
        <Loading isLoading={loading}>
          <FlatList
            {...stepListProps({
              title: 'Select Oil Filter',
              emptyMessage: 'Sorry, no compatible filters are available at this time.',
            })}
            data={products}
            keyExtractor={({ id }, index) => `${id} ${index}`}
            renderItem={({ item }) => (
              <ProductCard
                {...getCardProps(item)}
                {...fitment}
                showFitment
                fitmentVehicle={vehicle}
                isIncludedInBundlePrice
                onItemSaved={choose}
              />
            )}
          />
        </Loading>
      </OilBundleBuilderWizard>
    </ScreenLayout>
  );
}
