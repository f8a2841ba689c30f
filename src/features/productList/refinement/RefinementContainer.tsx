import { sortingCriteriaOptions } from '@client/contract/catalog/productEnums';
import type { FacetFilter } from '@client/contract/catalog/search';
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { vehicleFitmentKey } from '@/core/catalog/RefinementPreferencesBuilder';
import type { RefinementPreferences } from '@/core/catalog/searchPreferences';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import type { RouteParams } from '@/core/navigation/routeParams';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { getDefaultVehicleId, getIsGarageEmpty } from '@/core/store/garage';
import { getFilterByVehicle } from '@/core/store/search';
import { trackVehicleFilter } from '@/features/vehicle/garage/trackVehicleFilter';
import { commonStyles } from '@/ui/display/commonStyles';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { RefinementCategory } from './RefinementCategory';
import { RefinementFacetList } from './RefinementFacetList';
import { RefinementFooter } from './RefinementFooter';
import { RefinementHeader } from './RefinementHeader';
import { RefinementPicker } from './RefinementPicker';
import { RefinementVehicles } from './RefinementVehicles';
import {
  getFilterByVehicleModulePageDetail,
  sortKeyToEventLabel,
  trackRefinement,
} from './refinementAnalytics';
import { UpdateDefaultVehiclePopup } from './UpdateDefaultVehiclePopup';
import { useRefinementDraft } from './useRefinementDraft';

/** The facets before and after the category section. Fitment is offered only with a vehicle to fit. */
function splitFacets({ facetFilters, categoryFilter }: RefinementPreferences, hasVehicle: boolean) {
  const shown = facetFilters.filter(({ id }) => hasVehicle || id !== vehicleFitmentKey);
  const isUpper = ({ position }: FacetFilter) => position < (categoryFilter?.position ?? -1);
  return { upper: shown.filter(isUpper), lower: shown.filter((facet) => !isUpper(facet)) };
}

/** The "Sort & Filter" screen. Nothing applies until "View Results". */
export function RefinementContainer() {
  const {
    searchPreferences,
    refinementPreferences,
    onFinish,
    searchResultExtraData,
    skipNonSelectableFiltersCleanup,
  } = useRouteParams('Refinement');
  const navigation = useNavigation();
  const { enabled: isFilteredByVehicle } = useSelector(getFilterByVehicle);
  const isGarageEmpty = useSelector(getIsGarageEmpty);
  const defaultVehicleId = useSelector(getDefaultVehicleId);
  const [isAskingForDefault, setIsAskingForDefault] = useState(false);
  const draft = useRefinementDraft(refinementPreferences, skipNonSelectableFiltersCleanup);
  const { preferences, vehicleId } = draft;
  const hasVehicle = isFilteredByVehicle && !!vehicleId;

  const finish = (result: RefinementPreferences) => {
    if (onFinish) return onFinish(result);
    // Navigating replaces all params of the list, but its way back has to stay as it was.
    const list = navigation.getState()?.routes.findLast(({ name }) => name === 'Products');
    const useNativeBack = (list?.params as RouteParams['Products'] | undefined)?.useNativeBack;
    NavigationService.navigate(
      Routes.Products({ searchPreferences, refinementPreferences: result, useNativeBack }),
    );
  };
  const submit = () => {
    const result = draft.submit();
    if (hasVehicle && vehicleId !== defaultVehicleId) setIsAskingForDefault(true);
    else finish(result);
  };
  const reset = () => {
    trackRefinement('reset', 'click');
    draft.reset();
  };
  const unselectFitmentFilters = () => {
    for (const option of draft.options.get(vehicleFitmentKey) ?? []) draft.removeFilter(option);
  };
  const trackFilterByVehicle = (isOn: boolean) =>
    trackVehicleFilter(isOn, {
      page_detail: getFilterByVehicleModulePageDetail(
        searchPreferences,
        !!searchResultExtraData?.interchangeableItems.length,
      ),
    });

  const { upper, lower } = splitFacets(preferences, hasVehicle);
  const facetListProps = {
    options: draft.options,
    selected: draft.selectedFacetFilters,
    selectFilter: draft.addFilter,
    deselectFilter: draft.removeFilter,
  };
  return (
    <ScreenLayout
      withScrollView
      header={<RefinementHeader label="Sort & Filter" reset={reset} />}
      footer={<RefinementFooter onSubmit={submit} />}
      style={{ container: commonStyles.pureBackground }}
    >
      <RefinementPicker
        options={sortingCriteriaOptions}
        selected={draft.sorting}
        onSelect={(sorting) => {
          trackRefinement('sort by', sortKeyToEventLabel[sorting.key]);
          draft.setSorting(sorting);
        }}
      />
      {!isGarageEmpty && (
        <RefinementVehicles
          disabled={!isFilteredByVehicle}
          selectedVehicleId={vehicleId}
          onSelect={draft.setVehicleId}
          unselectFitmentFilters={unselectFitmentFilters}
          trackFilterByVehicle={trackFilterByVehicle}
        />
      )}
      <RefinementFacetList facets={upper} {...facetListProps} />
      {preferences.categoryFilter && (
        <RefinementCategory
          categoryFilter={preferences.categoryFilter}
          selected={draft.selectedCategories}
          select={draft.selectCategory}
          deselect={draft.deselectCategory}
        />
      )}
      <RefinementFacetList facets={lower} {...facetListProps} />
      {!!vehicleId && (
        <UpdateDefaultVehiclePopup
          isVisible={isAskingForDefault}
          chosenVehicleId={vehicleId}
          onDismiss={() => setIsAskingForDefault(false)}
          onHidden={() => finish(preferences)}
        />
      )}
    </ScreenLayout>
  );
}
