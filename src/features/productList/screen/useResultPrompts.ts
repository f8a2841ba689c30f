import { ProductSearchType } from '@client/contract/catalog/searchEnums';
import { useEffect, useState } from 'react';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { useFocusCheck } from '@/core/navigation/useFocusCheck';
import { getVehicle } from '@/core/store/garage';
import { readStore } from '@/core/store/readStore';
import type { ProductResults } from './useProductResults';

// A result may arrive while another screen covers the list. It then shows no prompt, not even on return.

export const goHome = () => NavigationService.navigate(Routes.Home());

/** Opens the product when a part number has exactly one. Its way back leads home, past the list of one. */
export function usePartNumberRedirect(results: ProductResults, isPrevented = false) {
  const { products, searchPreferences, extraData } = results;
  const { fitmentVehicle } = results.fitment;
  const isFocused = useFocusCheck();
  const isPartNumberSearch =
    !!searchPreferences.searchPhrase && extraData?.searchType === ProductSearchType.PartNumber;
  const productId = isPartNumberSearch && !isPrevented && products.length === 1 ? products[0]?.id : undefined;
  useEffect(() => {
    if (!productId || !isFocused()) return;
    NavigationService.navigate(
      Routes.ProductDetails({ productId, showFitment: true, fitmentVehicle, goBack: goHome }),
    );
  }, [productId, fitmentVehicle, isFocused]);
}

/** The props of the popup that shows when a search used a vehicle that is not in the garage. */
export function useAddVehiclePrompt({ extraData }: ProductResults) {
  const { usedVehicle, usedEntities } = extraData ?? {};
  const isFocused = useFocusCheck();
  const [isVisible, setIsVisible] = useState(false);
  useEffect(() => {
    const isNamed = Object.keys(usedVehicle ?? {}).length > 0;
    setIsVisible(isFocused() && isNamed && !readStore((state) => getVehicle(state, usedVehicle?.id)));
  }, [usedVehicle, isFocused]);
  return { usedVehicle, usedEntities, isVisible, setIsVisible };
}
