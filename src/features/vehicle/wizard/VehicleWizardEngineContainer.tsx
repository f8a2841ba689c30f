import type { FullVehicle } from '@client/contract/vehicles/vehicle';
import { useNavigation } from '@react-navigation/native';
import { useMemo, useRef, useState } from 'react';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import type { OilUrlFilters } from '@/core/navigation/routeParams';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { useTask } from '@/core/streams/useTask';
import { ToastService } from '@/core/toasts/ToastService';
import { TouchableList } from '@/ui/controls/TouchableList';
import { LoadingScreen } from '@/ui/screen/LoadingScreen';
import { VehicleService } from '../common/VehicleService';
import { ConfirmationPopup } from './ConfirmationPopup';
import { useAutomaticPick } from './useAutomaticPick';
import { useRouteBeforeVehicleFlow } from './useRouteBeforeVehicleFlow';
import { useVehicleInProgress } from './useVehicleInProgress';
import { useVehicleOptions } from './useVehicleOptions';
import { VehicleWizardStep } from './VehicleWizardStep';
import { loadVehicles } from './vehicleLoaders';

/** The last step: each engine makes one vehicle, which goes into the garage. */
export function VehicleWizardEngineContainer() {
  const params = useRouteParams('VehicleWizardEngine');
  const vehicle = useVehicleInProgress(params.vehicle);
  const isEditing = !!vehicle.id;
  const { options: vehicles, isLoading } = useVehicleOptions(loadVehicles, vehicle);
  const engines = useMemo(() => vehicles.map(({ engine }) => engine), [vehicles]);

  const [run, isSaving] = useTask();
  const [savedVehicle, setSavedVehicle] = useState<FullVehicle>();
  const [isConfirmationVisible, setIsConfirmationVisible] = useState(false);
  const { isFocused } = useNavigation();
  const leave = useLeaveWizard();
  const attempts = useRef(0);
  const save = (newVehicle: FullVehicle) => {
    const attempt = ++attempts.current;
    run(() => VehicleService.addOrUpdateVehicle({ newVehicle, oldVehicleId: vehicle.id }), {
      next: () => {
        setSavedVehicle(newVehicle);
        setIsConfirmationVisible(true);
        if (isEditing) AnalyticsService.trackUpdateVehicle(newVehicle);
        else AnalyticsService.trackAddVehicle(newVehicle);
      },
      error: (error) =>
        ToastService.showWarningToast(error, {
          onHide: () => {
            // By now the shopper may have tried again, or gone elsewhere.
            if (attempt === attempts.current && isFocused()) leave(vehicle.id);
          },
        }),
    });
  };

  // A single engine is saved automatically, once.
  const onlyVehicle = vehicles.length === 1 ? vehicles[0] : undefined;
  const [autoSelectStarted, setAutoSelectStarted] = useState(false);
  const awaitingAutoSelect = !!onlyVehicle && !autoSelectStarted;
  const select = (chosen: FullVehicle) => {
    setAutoSelectStarted(!!onlyVehicle);
    save(chosen);
  };
  useAutomaticPick(autoSelectStarted ? undefined : onlyVehicle, select);

  return (
    <VehicleWizardStep
      label="Engine"
      currentStep={4}
      vehicle={vehicle}
      isLoading={isLoading}
      disableButtons={isSaving || awaitingAutoSelect || isConfirmationVisible}
      disableBreadcrumb={awaitingAutoSelect}
      // Once the vehicle is saved, nothing shows between the spinner and the confirmation.
      isHidden={isSaving || !!savedVehicle}
      popup={
        <>
          <LoadingScreen isLoading={isSaving} mustFinish />
          <ConfirmationPopup
            vehicle={savedVehicle}
            isEditing={isEditing}
            isVisible={isConfirmationVisible}
            hideModal={() => setIsConfirmationVisible(false)}
            modalDidHide={() => leave(savedVehicle?.id, params.urlSelectedOilFilters)}
          />
        </>
      }
    >
      <TouchableList
        accessibilityLabel="Engine List"
        items={engines}
        selectedItem={vehicle.engine}
        onSelect={(_, index) => {
          const chosen = vehicles[index];
          if (chosen) select(chosen);
        }}
      />
    </VehicleWizardStep>
  );
}

/** Goes back to where the wizard was opened and passes the vehicle's id in the params. */
function useLeaveWizard() {
  const getRouteBefore = useRouteBeforeVehicleFlow();
  return (vehicleId?: string, urlSelectedOilFilters?: OilUrlFilters) => {
    const target = getRouteBefore({ vehicleId, urlSelectedOilFilters });
    switch (target.name) {
      // The builders start over, with nothing but the vehicle.
      case 'OilBundleBuilderSelectVehicle':
        return NavigationService.returnTo(
          Routes.OilBundleBuilderSelectVehicle({ vehicleId, urlSelectedOilFilters }),
        );
      case 'BatteryRecommenderSelectVehicle':
        return NavigationService.returnTo(Routes.BatteryRecommenderSelectVehicle({ vehicleId }));
      default:
        return NavigationService.returnTo(target);
    }
  };
}
