import type { UserVehicle } from '@client/contract/vehicles/garage';
import { StyleSheet } from 'react-native';
import { scale } from '@/ui/base/scale';
import { scaleFont } from '@/ui/base/scaleFont';
import { CardLayout } from '@/ui/controls/CardLayout';
import { VehicleCardBody, type VehicleCardLook } from './VehicleCardBody';

interface Props extends VehicleCardLook {
  vehicle: UserVehicle;
  onCardPress?: (vehicle: UserVehicle) => void;
}

/** A vehicle card for pickers, without actions. */
export const SimplifiedVehicleCard = ({
  vehicle,
  onCardPress,
  contentStyles,
  infoStyles,
  ...look
}: Props) => (
  <CardLayout accessibilityRole="button" onPress={() => onCardPress?.(vehicle)}>
    <VehicleCardBody
      {...look}
      vehicle={vehicle}
      containerStyles={styles.row}
      contentStyles={[styles.texts, contentStyles]}
      infoStyles={[styles.info, infoStyles]}
    />
  </CardLayout>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: scale(16) },
  texts: { flex: 1 },
  info: { fontSize: scaleFont(16), lineHeight: scale(24) },
});
