import { FitmentStatus } from '@client/contract/catalog/fitmentEnums';
import { StyleSheet, View } from 'react-native';
import type { FitmentVehicle } from '@/core/navigation/routeParams';
import { getShortVehicleName } from '@/features/vehicle/common/vehicleUtils';
import { scale } from '@/ui/base/scale';
import { TextButton } from '@/ui/controls/TextButton';
import { TouchableBlock } from '@/ui/controls/TouchableBlock';
import { WarningCircleIcon } from '@/ui/icons/commonIcons';
import { fitmentStyles } from './fitmentStyles';
import { ProductFitmentDetailedTitle, ProductFitmentTitle } from './ProductFitmentTitle';

interface Props {
  fitmentVehicle: FitmentVehicle;
  detailed: boolean;
  allowManageGarage: boolean;
  manageVehicles: () => void;
  addVehicle: () => void;
}

export function PartialFitment({
  fitmentVehicle,
  detailed,
  allowManageGarage,
  manageVehicles,
  addVehicle,
}: Props) {
  if (detailed) {
    return (
      <ProductFitmentDetailedTitle fitmentStatus={FitmentStatus.Partial} fitmentVehicle={fitmentVehicle}>
        {allowManageGarage && (
          <View style={styles.buttons}>
            <TouchableBlock
              rounded
              label="Manage Vehicles"
              onPress={manageVehicles}
              style={fitmentStyles.grayButton}
              textStyle={styles.buttonText}
            />
            <TouchableBlock
              rounded
              label="Add a Vehicle"
              onPress={addVehicle}
              textStyle={styles.buttonText}
            />
          </View>
        )}
      </ProductFitmentDetailedTitle>
    );
  }
  const vehicleDetails = getShortVehicleName(fitmentVehicle);
  return (
    <TextButton
      accessibilityLabel={`May Not Fit for ${vehicleDetails}`}
      disabled={!allowManageGarage}
      onPress={manageVehicles}
      style={[fitmentStyles.box, fitmentStyles.row]}
    >
      <WarningCircleIcon width={scale(16)} height={scale(16)} />
      <ProductFitmentTitle
        fitmentStatus={FitmentStatus.Partial}
        vehicleDetails={vehicleDetails}
        withEditIcon={allowManageGarage}
      />
    </TextButton>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: scale(12), marginTop: scale(16) },
  buttonText: { textAlign: 'center' },
});
