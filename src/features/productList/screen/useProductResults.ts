import { useEffect } from 'react';
import { getCaption } from '@/core/catalog/searchFilters';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { useACESFitment } from '@/features/product/fitment/useACESFitment';
import { useProductPrices } from '@/features/product/pricing/useProductPrices';
import { isVehicleComplete } from '@/features/vehicle/common/vehicleUtils';
import type { ProductListContainerProps } from './ProductListContainerProps';
import { useProductsPagination } from './useProductsPagination';

/** The list's current search and what it found, with prices and fitment. */
export function useProductResults(props: ProductListContainerProps) {
  const { searchResultExtraData: extraData, ...pages } = useProductsPagination(props);

  const reportExtraData = useStableCallback((data: typeof extraData) =>
    props.onSearchResultExtraDataChange?.(data),
  );
  useEffect(() => {
    reportExtraData(extraData);
  }, [extraData]);

  const hasInterchangeablePartsWithNoResults = !!extraData?.interchangeableItems.length;
  const products = hasInterchangeablePartsWithNoResults ? extraData.interchangeableItems : pages.products;
  const usedVehicle = extraData?.usedVehicle;
  const fitmentVehicle = usedVehicle && isVehicleComplete(usedVehicle) ? usedVehicle : undefined;
  const prices = useProductPrices(products, { withDailyPromotion: props.showPromotion });
  const { getACESFitment, fitmentVehicleSpecLink } = useACESFitment(products, fitmentVehicle?.id);

  return {
    ...pages,
    products,
    isLoadingFirstPage: pages.isLoading && pages.products.length === 0 && !extraData,
    extraData,
    caption: getCaption(pages.searchPreferences, extraData) ?? 'Products',
    hasInterchangeablePartsWithNoResults,
    getPrice: prices.getPrice,
    productPromotion: prices.productPromotion,
    isLoadingPrices: prices.loading,
    fitment: { fitmentVehicle, getACESFitment, fitmentVehicleSpecLink },
  };
}

export type ProductResults = ReturnType<typeof useProductResults>;
