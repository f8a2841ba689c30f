import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { getDefaultVehicleId, getVehicles } from '@/core/store/garage';
import { useActions } from '@/core/store/useActions';
import { useObservable } from '@/core/streams/useObservable';
import { getGarage } from '@/core/thunks/garageActions';
import { ToastService } from '@/core/toasts/ToastService';
import { palette } from '@/ui/base/palette';
import { CustomHeader } from '@/ui/screen/CustomHeader';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { SkeletonLoading } from '@/ui/screen/SkeletonLoading';
import { VehicleGarage } from './VehicleGarage';
import { VehicleGarageSkeleton } from './VehicleGarageSkeleton';

const actions = { getGarage };

/** The garage screen. It reloads the vehicles whenever it regains focus. */
export function VehicleGarageContainer() {
  const store = useActions(actions);
  const { loading } = useObservable(() => store.getGarage(), [], {
    onError: ToastService.showWarningToast,
  });
  const vehicles = useSelector(getVehicles);
  const defaultVehicleId = useSelector(getDefaultVehicleId);
  return (
    <ScreenLayout
      header={<CustomHeader title="Your Garage" centerTitle />}
      style={{ container: styles.screen }}
    >
      <SkeletonLoading isLoading={loading} skeleton={<VehicleGarageSkeleton />}>
        <VehicleGarage vehicles={vehicles} defaultVehicleId={defaultVehicleId} showFilterByVehicle />
      </SkeletonLoading>
    </ScreenLayout>
  );
}

const styles = StyleSheet.create({ screen: { backgroundColor: palette.slightGray } });
