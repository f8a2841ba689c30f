import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { ToastService } from '@/core/toasts/ToastService';

/** Returns to the vehicle step after a step's main load has failed. A step that is covered by then waits for the shopper. */
export function useLeaveOnError(error: Error | undefined, message: string) {
  useFocusEffect(
    useCallback(() => {
      if (!error) return;
      ToastService.showErrorToast(message);
      NavigationService.returnTo(Routes.OilBundleBuilderSelectVehicle({}));
    }, [error, message]),
  );
}
