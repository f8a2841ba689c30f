import { StyleSheet } from 'react-native';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useFontSizeScaleFactor } from '@/ui/base/useFontSizeScaleFactor';
import { Icon } from '@/ui/controls/Icon';
import { TextButton } from '@/ui/controls/TextButton';
import { Touchable } from '@/ui/controls/Touchable';
import { GrayChevronRightIcon } from '@/ui/icons/commonIcons';
import { DetailLabel } from './DetailLabel';

interface Props {
  item: string;
  value: string;
  onEdit: () => void;
  isLast?: boolean;
}

/** A row of the vehicle's details; a press opens its wizard step. */
export const VehicleDetailsItem = ({ item, value, onEdit, isLast = false }: Props) => (
  <Touchable
    accessible={false}
    focusable={false}
    delayPressIn={0}
    onPress={onEdit}
    style={[styles.row, isLast && styles.lastRow]}
  >
    <DetailLabel>{item}</DetailLabel>
    <TextButton
      // Some vehicles have no engine text.
      accessibilityLabel={value || item}
      testID={item}
      onPress={onEdit}
      style={styles.value}
      textStyle={typography.body}
      textProps={{ numberOfLines: useFontSizeScaleFactor() > 1 ? 2 : 1 }}
    >
      {value}
    </TextButton>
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
  value: { flex: 1 },
});
