import type { Store } from '@client/contract/vehicles/store';
import type { VehicleAttributes } from '@client/contract/vehicles/vehicle';
import { StyleSheet, View } from 'react-native';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { type UpdateFitmentVehicle, VehicleDetailsFormContent } from './VehicleDetailsFormContent';
import { VehicleDetailsFormFooter } from './VehicleDetailsFormFooter';

interface Props {
  defaultStore?: Store;
  /** Undefined when loading the attributes failed. */
  attributeDetails?: VehicleAttributes[];
  updateFitmentVehicle: UpdateFitmentVehicle;
}

/** The form for the attributes that a fitment check still needs. */
export function VehicleDetailsForm({ defaultStore, attributeDetails, updateFitmentVehicle }: Props) {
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
  introduction: typography.body,
});
