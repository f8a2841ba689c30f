import type { UserVehicle } from '@client/contract/vehicles/garage';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Icon } from '@/ui/controls/Icon';
import { SelectLabel } from '@/ui/controls/SelectLabel';
import { getTypeIconById, getVehicleName } from '../common/vehicleUtils';

export type VehicleCardLook = {
  /** The style of the view around name and engine. */
  contentStyles?: StyleProp<ViewStyle>;
  infoStyles?: StyleProp<TextStyle>;
  engineStyles?: StyleProp<TextStyle>;
  iconStyles?: StyleProp<ViewStyle>;
};

interface Props extends VehicleCardLook {
  vehicle: UserVehicle;
  containerStyles?: StyleProp<ViewStyle>;
  withSelectLabel?: boolean;
  isDefault?: boolean;
}

/** The content of a vehicle card: icon, name and engine. */
export function VehicleCardBody({
  vehicle,
  containerStyles,
  contentStyles,
  infoStyles,
  engineStyles,
  iconStyles,
  withSelectLabel = false,
  isDefault = false,
}: Props) {
  const { type, engine } = vehicle;
  const name = getVehicleName(vehicle);
  return (
    <View style={[styles.container, containerStyles]}>
      <View style={styles.heading}>
        <View style={iconStyles}>
          <Icon Image={getTypeIconById(type)} imageSize={scale(28)} />
        </View>
        {withSelectLabel && <SelectLabel isSelected={isDefault} />}
      </View>
      <View style={contentStyles}>
        <ScaledText accessibilityLabel={`Vehicle ${name}`} style={[styles.info, infoStyles]}>
          {name}
        </ScaledText>
        <ScaledText accessibilityLabel={`Engine ${engine}`} style={[styles.engine, engineStyles]}>
          {engine}
        </ScaledText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  container: { gap: scale(8), padding: scale(16) },
  heading: { flexDirection: 'row', alignItems: 'flex-start', justifyContent: 'space-between' },
  info: { ...typography.title, fontWeight: FontWeight.Demi },
  engine: { ...typography.small, color: palette.mediumVoid },
});
