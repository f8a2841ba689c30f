import type { UserVehicle } from '@client/contract/vehicles/garage';
import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { useSelector } from 'react-redux';
import { useComplexViewTracking } from '@/core/analytics/useComplexViewTracking';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { getVehicles } from '@/core/store/garage';
import { useActions } from '@/core/store/useActions';
import { useObservable } from '@/core/streams/useObservable';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { getGarage } from '@/core/thunks/garageActions';
import { ToastService } from '@/core/toasts/ToastService';
import { VehicleGarage } from '@/features/vehicle/garage/VehicleGarage';
import { Loading } from '@/ui/screen/Loading';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { OilBundleBuilderHeader } from './OilBundleBuilderHeader';
import { OilBundleBuilderWizard } from './OilBundleBuilderWizard';
import { OilBundleStepTitle } from './OilBundleStepTitle';
import { trackOilBundleEvent } from './trackOilBundleEvent';

const actions = { getGarage };

/** The first step of the oil bundle builder: the shopper picks a vehicle of the garage, or adds one. */
export function SelectVehicleContainer() {
  const { vehicleId, urlSelectedOilFilters, campaignData } = useRouteParams('OilBundleBuilderSelectVehicle');
  const navigation = useNavigation();
  useComplexViewTracking({ screen: 'OilBundleBuilderSelectVehicle', campaignData });

  const store = useActions(actions);
  const { loading } = useObservable(() => store.getGarage(), [], {
    retryOnScreenFocus: false,
    onError: ToastService.showErrorToast,
  });
  const vehicles = useSelector(getVehicles);

  const chosenId = useRef<string>(undefined);
  const choose = ({ id }: UserVehicle) => {
    chosenId.current = id;
    NavigationService.navigate(
      Routes.OilBundleBuilderSelectRefinement({ vehicleId: id, urlSelectedFilters: urlSelectedOilFilters }),
    );
  };

  // The vehicle wizard returns with a new vehicle's id, to continue with. The car crumb returns with the id
  // that was already chosen, to choose another.
  const continueWith = useStableCallback((id: string | undefined) => {
    const vehicle = vehicles.find((candidate) => candidate.id === id);
    if (vehicle && id !== chosenId.current) choose(vehicle);
  });
  useEffect(() => continueWith(vehicleId), [vehicleId]);

  const onBackButtonPressWithTracking = () => {
    trackOilBundleEvent('Exit', 'back');
    navigation.goBack();
  };

  return (
    <ScreenLayout header={<OilBundleBuilderHeader onBackButtonPress={onBackButtonPressWithTracking} />}>
      <Loading isLoading={loading}>
        <OilBundleBuilderWizard steps={5} currentStep={1}>
          <OilBundleStepTitle title="Select Vehicle" />
          <VehicleGarage
            simplified
            vehicles={vehicles}
            onCardPress={choose}
            urlSelectedOilFilters={urlSelectedOilFilters}
            bundleBuilderType="Oil Bundle Builder"
          />
        </OilBundleBuilderWizard>
      </Loading>
    </ScreenLayout>
  );
}
