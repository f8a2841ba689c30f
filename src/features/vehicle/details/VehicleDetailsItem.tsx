import { StyleSheet } from 'react-native';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Icon } from '@/ui/controls/Icon';
import { Touchable } from '@/ui/controls/Touchable';
import { GrayChevronRightIcon } from '@/ui/icons/commonIcons';
import { DetailLabel } from './DetailLabel';

type VehicleDetailsItemProps = { item: string; value: string; onEdit: () => void; isLast?: boolean };

/** A row of the vehicle's details; a press opens its wizard step. */
export const VehicleDetailsItem = ({ item, value, onEdit, isLast = false }: VehicleDetailsItemProps) => (
  <Touchable
    accessible={false}
    delayPressIn={0}
    onPress={onEdit}
    style={[styles.row, isLast && styles.lastRow]}
  >
    <DetailLabel>{item}</DetailLabel>
    <ScaledText accessibilityLabel={value} testID={item} numberOfLines={1} style={styles.value}>
      {value}
    </ScaledText>
    <Icon Image={GrayChevronRightIcon} imageSize={scale(16)} />
  </Touchable>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: scale(12),
    minHeight: scale(48),
    paddingVertical: scale(8),
    borderTopWidth: scale(1),
    borderColor: palette.lightGray,
  },
  lastRow: { borderBottomWidth: scale(1) },
  value: { ...typography.body, flex: 1 },
});
