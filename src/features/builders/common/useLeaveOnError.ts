import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { NavigationService } from '@/core/navigation/NavigationService';
import { ToastService } from '@/core/toasts/ToastService';

type VehicleStep = 'OilBundleBuilderSelectVehicle' | 'BatteryRecommenderSelectVehicle';

/** Returns to the vehicle step after a step's main load has failed. A step that is covered by then waits for the shopper. */
export function useLeaveOnError(error: Error | undefined, message: string, vehicleStep: VehicleStep) {
  useFocusEffect(
    useCallback(() => {
      if (!error) return;
      ToastService.showErrorToast(message);
      NavigationService.navigate(vehicleStep);
    }, [error, message, vehicleStep]),
  );
}
