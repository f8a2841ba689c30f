import { useCallback, useEffect } from 'react';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { trackVehicleFilter } from '@/features/vehicle/garage/trackVehicleFilter';
import { useScrollableEyebrow } from '@/ui/screen/useScrollableEyebrow';
import { ResultsStrip, stripHeight } from '../header/ResultsStrip';
import { getTopFilterSectonPageDetail } from '../refinement/refinementAnalytics';
import type { ProductListContainerProps } from './ProductListContainerProps';
import type { ProductResults } from './useProductResults';

/** The strip under the header, false while a first page loads, and the scroll handler that slides it in and out. */
export function useResultsStrip(props: ProductListContainerProps, results: ProductResults) {
  const { onRefinementFinish: onFinish, skipNonSelectableFiltersCleanup } = props;
  const { searchPreferences, refinementPreferences, extraData, isLoadingFirstPage } = results;
  const { translateY, isVisible, onScroll, resetStartPosition } = useScrollableEyebrow({
    eyebrowHeight: stripHeight,
  });
  // Every new list starts at its top.
  useEffect(() => {
    if (isLoadingFirstPage) resetStartPosition();
  }, [isLoadingFirstPage, resetStartPosition]);

  const openRefinement = useCallback(
    () =>
      NavigationService.navigate(
        Routes.Refinement({
          searchPreferences,
          refinementPreferences,
          onFinish,
          searchResultExtraData: extraData,
          skipNonSelectableFiltersCleanup,
        }),
      ),
    [searchPreferences, refinementPreferences, onFinish, extraData, skipNonSelectableFiltersCleanup],
  );
  const pageDetail = getTopFilterSectonPageDetail(
    props.searchPreferences,
    results.hasInterchangeablePartsWithNoResults,
  );
  const trackVehicleFilterClear = useCallback(() => {
    if (!pageDetail) return;
    trackVehicleFilter(false, {
      site_module: 'top filter section',
      click_text: 'X',
      page_detail: pageDetail,
    });
  }, [pageDetail]);

  const strip = !isLoadingFirstPage && (
    <ResultsStrip
      translateY={translateY}
      isVisible={isVisible}
      resultCount={results.totalProductsCount}
      refinementPreferences={refinementPreferences}
      setRefinementPreferences={results.setRefinementPreferences}
      openRefinement={openRefinement}
      onVehicleFilterClear={trackVehicleFilterClear}
    />
  );
  return { strip, onScroll };
}
