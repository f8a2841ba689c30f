import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import type { ObservableOptions } from '@/core/streams/usePlainObservable';
import { ToastService } from '@/core/toasts/ToastService';

/** The options of a step's main load: it isn't repeated on focus, and a failure returns to the vehicle step. */
export const leaveOnError = (message: string): ObservableOptions => ({
  retryOnScreenFocus: false,
  onError: () => {
    ToastService.showErrorToast(message);
    NavigationService.navigate(Routes.OilBundleBuilderSelectVehicle({}));
  },
});
