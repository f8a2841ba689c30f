import { memo, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSelector } from 'react-redux';
import { SearchService } from '@/core/catalog/SearchService';
import { getFilterByVehicle } from '@/core/store/search';
import { ScaledText } from '@/ui/base/ScaledText';
import { generateHitSlop, scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { CustomSwitch } from '@/ui/controls/CustomSwitch';
import { Icon } from '@/ui/controls/Icon';
import { IconButton } from '@/ui/controls/IconButton';
import {
  DarkCarCrossed,
  DarkCarIcon,
  DarkQuestionIcon,
  GrayCarCrossed,
  GrayCarIcon,
} from '@/ui/icons/vehicleIcons';
import { InformativeModal } from '@/ui/modals/InformativeModal';
import { FilterByVehicleInfo } from './FilterByVehicleInfo';

interface Props {
  /** Called with the new state after each press. */
  onToggled?: (isOn: boolean) => void;
  containerStyle?: StyleProp<ViewStyle>;
}

/** Switches whether searches are limited to the user's vehicle, in the whole app. */
export const FilterByVehicle = memo(function FilterByVehicle({ onToggled, containerStyle }: Props) {
  const { enabled } = useSelector(getFilterByVehicle);
  const [isInfoVisible, setIsInfoVisible] = useState(false);
  const toggle = () => {
    SearchService.setFilterByVehicleEnabled(!enabled);
    onToggled?.(!enabled);
  };
  return (
    <View style={[styles.box, containerStyle]}>
      <View style={styles.group}>
        <ScaledText style={styles.label}>Filter by Vehicle</ScaledText>
        {!enabled && (
          <IconButton
            accessibilityLabel="Info"
            onPress={() => setIsInfoVisible(true)}
            hitSlop={generateHitSlop(scale(12))}
            Icon={<Icon Image={DarkQuestionIcon} imageSize={scale(20)} />}
          />
        )}
      </View>
      <View style={styles.group}>
        <Icon Image={enabled ? GrayCarCrossed : DarkCarCrossed} />
        <CustomSwitch accessibilityLabel="Filter by Vehicle" value={enabled} onValueChange={toggle} />
        <Icon Image={enabled ? DarkCarIcon : GrayCarIcon} />
      </View>
      <InformativeModal
        isVisible={isInfoVisible}
        accessibilityLabel="Filter by Vehicle"
        HeaderIcon={DarkQuestionIcon}
        message={<FilterByVehicleInfo />}
        onClose={() => setIsInfoVisible(false)}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: scale(8),
    paddingHorizontal: scale(16),
    paddingVertical: scale(12),
  },
  group: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: scale(8) },
  label: { ...typography.bodyDemi, flexShrink: 1 },
});
