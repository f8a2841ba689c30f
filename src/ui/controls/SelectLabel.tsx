import { StyleSheet, View } from 'react-native';
import { palette } from '../base/palette';
import { ScaledText } from '../base/ScaledText';
import { scale } from '../base/scale';
import { typography } from '../base/typography';
import { StarIcon, StarOutlineIcon } from '../icons/shopIcons';
import { Icon } from './Icon';

const starIconSize = scale(12);

/** The badge of a card that can be the selected one, which a screen reader says of the card itself. */
export function SelectLabel({ isSelected }: { isSelected?: boolean }) {
  return (
    <View aria-hidden={isSelected} style={[styles.label, isSelected && styles.selected]}>
      <ScaledText style={styles.text}>{isSelected ? 'Selected' : 'Select'}</ScaledText>
      <Icon Image={isSelected ? StarIcon : StarOutlineIcon} imageSize={starIconSize} />
    </View>
  );
}

const styles = StyleSheet.create({
  label: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: scale(4),
  },
  selected: { borderRadius: scale(4), backgroundColor: palette.orvaneYellow },
  text: {
    ...typography.captionBold,
    marginRight: scale(5),
    textTransform: 'uppercase',
    color: palette.neutralGray,
  },
});
