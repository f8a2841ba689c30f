/*
 * Draws one button for each accessory type and marks the selected one. It holds no state: a press
 * is passed to the parent, which sends the new selection back as a prop.
 */
import { StyleSheet, View } from 'react-native';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { TextButton } from '@/ui/controls/TextButton';

/**
 * Sets the order of the buttons and, through as const, the members of AccessoryType. The button
 * texts are made from these values too: "interior" becomes "Interior".
 */
const accessoryTypes = ['interior', 'exterior'] as const;
export type AccessoryType = (typeof accessoryTypes)[number];

interface Props {
  selectedType: AccessoryType;
  onSelectedTypeChange: (type: AccessoryType) => void;
}

/** The switch between interior and exterior accessories. */
export const AccessoriesFilter = ({ selectedType, onSelectedTypeChange }: Props) => (
  <View style={styles.track}>
    {accessoryTypes.map((type) => {
      // The selected button is disabled, so the callback only runs for an actual change.
      const isSelected = type === selectedType;
      return (
        <TextButton
          key={type}
          aria-selected={isSelected}
          disabled={isSelected}
          onPress={() => onSelectedTypeChange(type)}
          style={[styles.button, isSelected && styles.selected]}
          textStyle={isSelected ? typography.smallLabelDemi : typography.smallLabel}
        >
          {type.charAt(0).toUpperCase() + type.slice(1)}
        </TextButton>
      );
    })}
  </View>
);

/**
 * The corners of button and track run parallel: the track's radius of 8 less its padding of 2 is
 * the button's 6.
 */
const styles = StyleSheet.create({
  track: { flexDirection: 'row', padding: scale(2), borderRadius: scale(8), backgroundColor: palette.gray },
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    width: scale(104),
    minHeight: scale(28),
    borderRadius: scale(6),
  },
  selected: { backgroundColor: palette.pure },
});
