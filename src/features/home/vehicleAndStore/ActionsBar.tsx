import { StyleSheet, View } from 'react-native';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { ActionButton } from '@/ui/controls/ActionButton';

interface Props {
  filterByVehicleEnabled: boolean;
  onAddVehiclePress: () => void;
  onManageGaragePress: () => void;
}

/** The buttons at the foot of the vehicle tray. */
export function ActionsBar({ filterByVehicleEnabled, onAddVehiclePress, onManageGaragePress }: Props) {
  const disabled = !filterByVehicleEnabled;
  return (
    <View style={styles.bar}>
      <ActionButton
        disabled={disabled}
        onPress={onAddVehiclePress}
        containerStyle={[styles.button, disabled && styles.disabledButton]}
        labelStyle={disabled && styles.disabledLabel}
      >
        Add a Vehicle
      </ActionButton>
      <ActionButton
        onPress={onManageGaragePress}
        containerStyle={[styles.button, styles.plainButton]}
        labelStyle={styles.plainLabel}
      >
        Manage Garage
      </ActionButton>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { marginTop: scale(16) },
  button: { paddingVertical: 0 },
  disabledButton: { backgroundColor: palette.lighterGray },
  disabledLabel: { color: palette.lighterVoid },
  plainButton: { backgroundColor: palette.transparent },
  plainLabel: { color: palette.darkBlue },
});
