import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { map } from 'rxjs';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import type { OilBundleFilters } from '@/core/navigation/routeParams';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { useLastKnown } from '@/core/streams/useLastKnown';
import { useObservable } from '@/core/streams/useObservable';
import { RefinementFooter } from '@/features/productList/refinement/RefinementFooter';
import { RefinementHeader } from '@/features/productList/refinement/RefinementHeader';
import { commonStyles } from '@/ui/display/commonStyles';
import { Loading } from '@/ui/screen/Loading';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { useLeaveOnError } from '../common/useLeaveOnError';
import { NoFiltersModal } from './NoFiltersModal';
import { OilBundleBuilderService } from './OilBundleBuilderService';
import { OilBundleBuilderWizard } from './OilBundleBuilderWizard';
import { OilRefinementFacets } from './OilRefinementFacets';
import { getInitialChoice, noFilters, toFilterOptions } from './oilFilterOptions';
import { trackOilBundleEvent } from './trackOilBundleEvent';

const loadOptions = () => OilBundleBuilderService.loadOilRefinementOptions().pipe(map(toFilterOptions));

const abort = () => NavigationService.navigate(Routes.OilBundleBuilderSelectVehicle());

/** The second step of the oil bundle builder: up to three oil weights and, optionally, brands and types. */
export function SelectOilBundleRefinement() {
  const { vehicleId, selectedFilters, urlSelectedFilters } = useRouteParams(
    'OilBundleBuilderSelectRefinement',
  );

  const { data, loading, error } = useObservable(loadOptions);
  // After a failed reload they are still there.
  const options = useLastKnown(data);
  useLeaveOnError(
    options ? undefined : error,
    'There was an error loading the refinement options. Please try again.',
    'OilBundleBuilderSelectVehicle',
  );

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
