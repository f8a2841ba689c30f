import { FitmentStatus } from '@client/contract/catalog/fitmentEnums';
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import type { FitmentVehicle } from '@/core/navigation/routeParams';
import { getShortVehicleName } from '@/features/vehicle/common/vehicleUtils';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { TextButton } from '@/ui/controls/TextButton';
import { CircleErrorFilledIcon } from '@/ui/icons/commonIcons';
import { fitmentStyles } from './fitmentStyles';
import { ProductFitmentTitle } from './ProductFitmentTitle';

interface Props {
  vehicle: FitmentVehicle;
  detailed: boolean;
  allowManageGarage: boolean;
  onPress: () => void;
}

export const DoesNotFit = memo(function DoesNotFit({ vehicle, detailed, allowManageGarage, onPress }: Props) {
  const vehicleDetails = getShortVehicleName(vehicle);
  return (
    <TextButton
      accessibilityLabel={`Does Not Fit your ${vehicleDetails}`}
      disabled={detailed || !allowManageGarage}
      onPress={onPress}
      style={[fitmentStyles.box, fitmentStyles.row]}
    >
      <CircleErrorFilledIcon width={scale(14)} height={scale(14)} color={palette.orvaneRed} />
      <ProductFitmentTitle
        fitmentStatus={FitmentStatus.DoesNotFit}
        vehicleDetails={vehicleDetails}
        detailed={detailed}
        withEditIcon={allowManageGarage}
        style={styles.status}
      />
    </TextButton>
  );
});

const styles = StyleSheet.create({ status: { color: palette.orvaneRed } });
