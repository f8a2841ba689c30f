import { StyleSheet } from 'react-native';
import { FontWeight } from '@/ui/base/fontFaces';
import { GrayChevronRightIcon } from '@/ui/base/icons';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { scaleFont } from '@/ui/base/scaleFont';
import { Icon } from '@/ui/controls/Icon';
import { Touchable } from '@/ui/controls/Touchable';
import { DetailLabel } from './DetailLabel';

type VehicleDetailsItemProps = { item: string; value: string; onEdit: () => void; isLast?: boolean };

/** One of the choices that make up the vehicle; a press leads back to it. */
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
  value: {
    flex: 1,
    fontSize: scaleFont(16),
    fontWeight: FontWeight.Medium,
    lineHeight: scale(24),
    color: palette.orvaneVoid,
  },
});
