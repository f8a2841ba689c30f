import type { Store } from '@client/contract/vehicles/store';
import type { VehicleAttributes } from '@client/contract/vehicles/vehicle';
import { StyleSheet, View } from 'react-native';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { scaleFont } from '@/ui/base/scaleFont';
import { type UpdateFitmentVehicle, VehicleDetailsFormContent } from './VehicleDetailsFormContent';
import { VehicleDetailsFormFooter } from './VehicleDetailsFormFooter';

type VehicleDetailsFormProps = {
  defaultStore?: Store;
  /** Missing when they could not be loaded. */
  attributeDetails?: VehicleAttributes[];
  updateFitmentVehicle: UpdateFitmentVehicle;
};

/** Asks for what is missing to tell whether a part fits. */
export function VehicleDetailsForm({
  defaultStore,
  attributeDetails,
  updateFitmentVehicle,
}: VehicleDetailsFormProps) {
  if (!attributeDetails) return null;
  return (
    <View style={styles.form}>
      <ScaledText style={styles.introduction}>
        To get the exact parts needed, please provide some more information:
      </ScaledText>
      <VehicleDetailsFormContent
        attributeDetails={attributeDetails}
        updateFitmentVehicle={updateFitmentVehicle}
      />
      <VehicleDetailsFormFooter defaultStore={defaultStore} />
    </View>
  );
}

const styles = StyleSheet.create({
  form: { gap: scale(24) },
  introduction: { fontSize: scaleFont(16), lineHeight: scale(24), color: palette.orvaneVoid },
});
