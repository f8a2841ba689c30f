import { type StyleProp, View, type ViewStyle } from 'react-native';
import { scale } from '../base/scale';
import { CheckboxIcon, CheckedCheckboxIcon, DisabledCheckboxIcon } from '../icons/choiceIcons';
import { Icon } from './Icon';
import { Touchable, type TouchableProps } from './Touchable';
import { inaccessible } from './viewUtils';

const iconSize = scale(16);
// None on the right, where the label begins.
const hitSlop = { top: iconSize / 2, bottom: iconSize / 2, left: iconSize / 2, right: 0 };

const getCheckboxIcon = ({ selected, disabled }: { selected?: boolean; disabled?: boolean }) => {
  if (disabled) return DisabledCheckboxIcon;
  return selected ? CheckedCheckboxIcon : CheckboxIcon;
};

interface Props extends Omit<TouchableProps, 'style' | 'disabled'> {
  selected?: boolean;
  disabled?: boolean;
  /** The style of the box itself. */
  style?: StyleProp<ViewStyle>;
  /** Hides the box from screen readers, when another element describes it. */
  a11yHidden?: boolean;
}

export function Checkbox({ selected = false, disabled = false, style, a11yHidden, ...rest }: Props) {
  return (
    <Touchable
      hitSlop={hitSlop}
      {...rest}
      {...(a11yHidden && inaccessible())}
      accessible
      accessibilityRole="checkbox"
      aria-checked={selected}
      disabled={disabled}
    >
      <View style={style}>
        <Icon Image={getCheckboxIcon({ selected, disabled })} imageSize={iconSize} />
      </View>
    </Touchable>
  );
}
