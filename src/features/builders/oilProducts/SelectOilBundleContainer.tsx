import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import type { UserVehicle } from '@client/contract/vehicles/garage';
import { useCallback, useMemo, useState } from 'react';
import { SectionList, StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import type { OilBundleFilters, OilBundleItem, OilFilterOption } from '@/core/navigation/routeParams';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { getVehicle } from '@/core/store/garage';
import type { RootState } from '@/core/store/RootState';
import { ToastService } from '@/core/toasts/ToastService';
import { ProductCard } from '@/features/product/card/ProductCard';
import { useProducts } from '@/features/product/common/useProducts';
import { useACESFitment } from '@/features/product/fitment/useACESFitment';
import { ProductTrays } from '@/features/productList/screen/ProductTrays';
import { Font } from '@/ui/base/fontFaces';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Loading } from '@/ui/screen/Loading';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { OilBundleBuilderHeader } from '../oilWizard/OilBundleBuilderHeader';
import { OilBundleBuilderWizard } from '../oilWizard/OilBundleBuilderWizard';
import { noFilters } from '../oilWizard/oilFilterOptions';
import { isExactFit } from './isExactFit';
import {
  findOffer,
  getOilPrice,
  getOilProductIds,
  getShownOils,
  groupByType,
  type ShownOil,
} from './oilOffers';
import { PillCategory, RefinementPills } from './RefinementPills';
import { stepListProps } from './stepListProps';
import { useOilOffers } from './useOilOffers';
import { useProductStep } from './useProductStep';

const listOfPill = {
  [PillCategory.Weight]: 'weights',
  [PillCategory.Brand]: 'brands',
  [PillCategory.Type]: 'types',
} as const;

/** Step 3 of the oil bundle builder: choosing an oil, and with it the offer that sets the bundle's price. */
export function SelectOilBundleContainer() {
  const { vehicleId, selectedFilters } = useRouteParams('OilBundleBuilderSelectOilBundle');
  const vehicle = useSelector((state: RootState) => getVehicle(state, vehicleId));
  const [filters, setFilters] = useState({ ...noFilters, ...selectedFilters });
  const { offers, oils, fitment, isLoading } = useOils(filters, vehicle);
  const sections = useMemo(() => groupByType(oils), [oils]);
  const { getCardProps, trayProps } = useProductStep({
    products: useMemo(() => oils.map(({ product }) => product), [oils]),
    getPrice: useCallback((productId) => getOilPrice(offers, productId), [offers]),
    listId: 'select oil plp',
    isLoading: isLoading || fitment.isLoading,
  });

  const backToRefinement = () =>
    NavigationService.navigate(
      Routes.OilBundleBuilderSelectRefinement({ vehicleId, selectedFilters: filters }),
    );
  const onRefinementPillCancel = (category: PillCategory, { id }: OilFilterOption) => {
    const list = listOfPill[category];
    setFilters((before) => ({ ...before, [list]: before[list].filter((option) => option.id !== id) }));
  };
  const choose = (oilProduct: OilBundleItem) => {
    const oilBundle = findOffer(offers, oilProduct.product.id);
    if (!oilBundle) return;
    NavigationService.navigate(
      Routes.OilBundleBuilderSelectFilter({ vehicleId, selectedFilters, oilBundle, oilProduct }),
    );
  };

  return (
    <ScreenLayout
      header={<OilBundleBuilderHeader onBackButtonPress={backToRefinement} />}
      popup={
        <ProductTrays
          {...trayProps}
          fitmentVehicle={vehicle}
          showsFitment={(product) => isExactFit(product, fitment.getACESFitment)}
        />
      }
    >
      <OilBundleBuilderWizard
        steps={5}
        currentStep={3}
        vehicleId={vehicleId}
        selectedFilters={selectedFilters}
      >
        <Loading isLoading={isLoading}>
          <SectionList
            {...stepListProps({
              title: 'Select Oil',
              belowTitle: Object.values(filters).some((list) => list.length > 0) && (
                <RefinementPills {...filters} onPress={backToRefinement} onCancel={onRefinementPillCancel} />
              ),
              emptyMessage: 'Sorry, there are no available oils for the selected criteria.',
            })}
            sections={sections}
            stickySectionHeadersEnabled={false}
            keyExtractor={keyExtractor}
            renderSectionHeader={renderSectionHeader}
            renderItem={({ item: { product, showFitment } }) => (
              <ProductCard
                {...getCardProps(product)}
                showFitment={showFitment}
                fitmentVehicle={vehicle}
                getACESFitment={fitment.getACESFitment}
                fitmentVehicleSpecLink={fitment.fitmentVehicleSpecLink}
                onItemSaved={choose}
              />
            )}
          />
        </Loading>
      </OilBundleBuilderWizard>
    </ScreenLayout>
  );
}

const noProducts: ProductWithOldPrice[] = [];

/** Loads the matching offers, then their oils, then how those fit. `isLoading` doesn't wait for the fitment. */
function useOils(filters: OilBundleFilters, vehicle: UserVehicle | undefined) {
  const { offers, loading } = useOilOffers(filters);
  const { data = noProducts, loading: isLoadingProducts } = useProducts(
    getOilProductIds(offers),
    vehicle,
    ToastService.showErrorToast,
  );
  const fitment = useACESFitment(data, vehicle?.id);
  const { getACESFitment } = fitment;
  const oils = useMemo(
    () => getShownOils(data, offers, (product) => isExactFit(product, getACESFitment)),
    [data, offers, getACESFitment],
  );
  return { offers, oils, fitment, isLoading: loading || isLoadingProducts };
}

const keyExtractor = ({ product }: ShownOil, index: number) => `${product.id} ${index}`;

const renderSectionHeader = ({ section }: { section: { title: string } }) => (
  <ScaledText accessibilityRole="header" aria-level={3} style={styles.type}>
    {section.title}
  </ScaledText>
);

const styles = StyleSheet.create({
  type: {
    ...typography.bodyBold,
    marginTop: scale(16),
    marginBottom: scale(4),
    marginHorizontal: scale(16),
    fontFamily: Font.FuturaPTCond,
  },
});
