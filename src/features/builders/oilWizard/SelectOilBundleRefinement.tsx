import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { map } from 'rxjs';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import type { OilBundleFilters } from '@/core/navigation/routeParams';
import { useFocusCheck } from '@/core/navigation/useFocusCheck';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { useLastKnown } from '@/core/streams/useLastKnown';
import { useObservable } from '@/core/streams/useObservable';
import { ToastService } from '@/core/toasts/ToastService';
import { RefinementFooter } from '@/features/productList/refinement/RefinementFooter';
import { RefinementHeader } from '@/features/productList/refinement/RefinementHeader';
import { commonStyles } from '@/ui/display/commonStyles';
import { Loading } from '@/ui/screen/Loading';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { NoFiltersModal } from './NoFiltersModal';
import { OilBundleBuilderService } from './OilBundleBuilderService';
import { OilBundleBuilderWizard } from './OilBundleBuilderWizard';
import { OilRefinementFacets } from './OilRefinementFacets';
import { getInitialChoice, noFilters, toFilterOptions } from './oilFilterOptions';
import { trackOilBundleEvent } from './trackOilBundleEvent';

const loadOptions = () => OilBundleBuilderService.loadOilRefinementOptions().pipe(map(toFilterOptions));

const abort = () => NavigationService.returnTo(Routes.OilBundleBuilderSelectVehicle());

/** The second step of the oil bundle builder: up to three oil weights and, optionally, brands and types. */
export function SelectOilBundleRefinement() {
  const { vehicleId, selectedFilters, urlSelectedFilters } = useRouteParams(
    'OilBundleBuilderSelectRefinement',
  );

  const isFocused = useFocusCheck();
  const leave = () => {
    // After a failed reload the options are still there. Whoever has moved on loads them with their return.
    if (options || !isFocused()) return;
    ToastService.showErrorToast('There was an error loading the refinement options. Please try again.');
    abort();
  };
  const { data, loading } = useObservable(loadOptions, [], { onError: leave });
  const options = useLastKnown(data);

  // A return to this step starts over from its params. The reload that follows keeps what was ticked meanwhile.
  const [editedChoice, setChoice] = useState<OilBundleFilters | undefined>(undefined);
  useFocusEffect(useCallback(() => setChoice(undefined), []));
  const choice = editedChoice ?? getInitialChoice(options ?? noFilters, selectedFilters, urlSelectedFilters);

  const reset = () => {
    trackOilBundleEvent('filter results by', 'reset');
    setChoice(noFilters);
  };
  const submit = () => {
    trackOilBundleEvent('Refine', [...choice.brands, ...choice.types].map(({ value }) => value).join(','));
    NavigationService.navigate(
      Routes.OilBundleBuilderSelectOilBundle({ vehicleId, selectedFilters: choice }),
    );
  };

  return (
    <ScreenLayout
      withScrollView
      style={{ container: commonStyles.pureBackground }}
      header={<RefinementHeader label="Filter Results" abort={abort} reset={reset} />}
      footer={<RefinementFooter onSubmit={submit} disabled={choice.weights.length === 0} />}
    >
      <OilBundleBuilderWizard steps={5} currentStep={2} vehicleId={vehicleId}>
        <Loading isLoading={loading}>
          {options &&
            (options.weights.length > 0 ? (
              <OilRefinementFacets options={options} choice={choice} onChange={setChoice} />
            ) : (
              <NoFiltersModal vehicleId={vehicleId} />
            ))}
        </Loading>
      </OilBundleBuilderWizard>
    </ScreenLayout>
  );
}
