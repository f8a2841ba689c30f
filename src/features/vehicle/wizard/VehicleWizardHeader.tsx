import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { NavigationService } from '@/core/navigation/NavigationService';
import { palette } from '@/ui/base/palette';
import { useRouteBeforeVehicleFlow } from './useRouteBeforeVehicleFlow';
import { VehicleHeader } from './VehicleHeader';

interface Props {
  isEditingVehicle: boolean;
  disableButtons?: boolean;
}

export function VehicleWizardHeader({ isEditingVehicle, disableButtons = false }: Props) {
  const { goBack } = useNavigation();
  const getRouteBefore = useRouteBeforeVehicleFlow();
  return (
    <VehicleHeader
      title={`${isEditingVehicle ? 'Edit' : 'Add a'} Vehicle`}
      // Android's back key calls this even while the buttons are disabled.
      navigateBack={() => !disableButtons && goBack()}
      buttonLabel="Cancel"
      onButtonPress={() => NavigationService.returnTo(getRouteBefore())}
      buttonTextStyle={styles.cancel}
      disableButtons={disableButtons}
    />
  );
}

const styles = StyleSheet.create({ cancel: { color: palette.orvaneRed } });
