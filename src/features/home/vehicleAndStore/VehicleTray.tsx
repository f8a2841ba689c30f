import { StyleSheet } from 'react-native';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes, type RouteTarget } from '@/core/navigation/Routes';
import { scale } from '@/ui/base/scale';
import { ActionButton } from '@/ui/controls/ActionButton';
import { BottomRegularTray } from '@/ui/modals/BottomRegularTray';

type VehicleTrayProps = { isVisible: boolean; hideTray: () => void };

/** Leads to the garage and to a new vehicle. */
export function VehicleTray({ isVisible, hideTray }: VehicleTrayProps) {
  const open = (target: RouteTarget) => () => {
    hideTray();
    NavigationService.navigate(target);
  };
  return (
    <BottomRegularTray
      isVisible={isVisible}
      hideTray={hideTray}
      title="Select a Vehicle"
      contentStyle={styles.content}
    >
      <ActionButton onPress={open(Routes.VehicleWizard({}))}>Add a Vehicle</ActionButton>
      <ActionButton color="diminished" onPress={open(Routes.VehicleGarage())}>
        Manage Garage
      </ActionButton>
    </BottomRegularTray>
  );
}

const styles = StyleSheet.create({ content: { gap: scale(8), paddingVertical: scale(8) } });
