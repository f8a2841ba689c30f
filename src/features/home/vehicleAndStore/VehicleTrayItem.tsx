import type { FullVehicle } from '@client/contract/vehicles/vehicle';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  getDisabledTypeIconById,
  getTypeIconById,
  getVehicleName,
} from '@/features/vehicle/common/vehicleUtils';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useFontSizeScaleFactor } from '@/ui/base/useFontSizeScaleFactor';
import { Icon } from '@/ui/controls/Icon';
import { Touchable } from '@/ui/controls/Touchable';
import { SelectedBadge } from '@/ui/display/SelectedBadge';
import { CheckmarkIcon } from '@/ui/icons/choiceIcons';

interface Props {
  vehicle: FullVehicle;
  isDefault: boolean;
  disabled: boolean;
  setAsDefault: () => void;
}

/** One garage vehicle in the tray. */
export function VehicleTrayItem({ vehicle, isDefault, disabled, setAsDefault }: Props) {
  const lineHeight = typography.body.lineHeight * useFontSizeScaleFactor();
  const [isMultiline, setIsMultiline] = useState(false);
  const badge = isDefault && <SelectedBadge disabled={disabled} />;
  return (
    <Touchable
      disabled={isDefault || disabled}
      aria-selected={isDefault}
      onPress={setAsDefault}
      style={styles.row}
    >
      {isDefault ? <Checkmark disabled={disabled} /> : <TypeIcon type={vehicle.type} disabled={disabled} />}
      <View style={styles.texts}>
        <ScaledText
          // By height, because browsers don't report a text's lines.
          onLayout={({ nativeEvent }) => setIsMultiline(nativeEvent.layout.height > 1.5 * lineHeight)}
          style={[isDefault ? typography.bodyDemi : typography.body, disabled && styles.disabledLabel]}
        >
          {`${getVehicleName(vehicle)} `}
          {isMultiline && badge}
        </ScaledText>
        {!isMultiline && badge}
      </View>
    </Touchable>
  );
}

const Checkmark = ({ disabled }: { disabled: boolean }) => (
  <View style={[styles.iconField, { backgroundColor: disabled ? palette.mildGray : palette.orvaneYellow }]}>
    <Icon Image={CheckmarkIcon} imageSize={iconSize} color={disabled ? palette.pure : palette.orvaneVoid} />
  </View>
);

const TypeIcon = ({ type, disabled }: { type?: string; disabled: boolean }) => (
  <View style={styles.iconField}>
    <Icon Image={disabled ? getDisabledTypeIconById(type) : getTypeIconById(type)} imageSize={iconSize} />
  </View>
);

const iconSize = scale(22);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: scale(16), paddingVertical: scale(8) },
  iconField: {
    alignItems: 'center',
    justifyContent: 'center',
    width: scale(44),
    height: scale(44),
    borderRadius: scale(22),
    backgroundColor: palette.lighterGray,
  },
  texts: { flex: 1 },
  disabledLabel: { color: palette.mildGray },
});
