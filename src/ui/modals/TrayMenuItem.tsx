import type { ReactNode } from 'react';
import { View } from 'react-native';
import { ScaledText } from '../base/ScaledText';
import { Icon } from '../controls/Icon';
import { Touchable } from '../controls/Touchable';
import { Divider } from '../display/Divider';
import type { IconImage } from '../icons/drawIcon';
import { iconSize, styles } from './TrayMenuItem.styles';

interface Props {
  icon: IconImage;
  /** A text, which may take a second line if the user has enlarged it, or an element that is rendered unchanged. */
  element: ReactNode;
  onPress?: () => void;
  disabled?: boolean;
  /** Adds a divider above the item. */
  withDivider?: boolean;
}

/** One line of a menu in a tray. */
export function TrayMenuItem({ icon, element, onPress, disabled, withDivider = false }: Props) {
  const content = (
    <>
      <Icon Image={icon} imageSize={iconSize} />
      {typeof element === 'string' ? (
        <ScaledText numberOfLines={1} enlargedLines={2} style={styles.text}>
          {element}
        </ScaledText>
      ) : (
        element
      )}
    </>
  );
  return (
    <View style={styles.container}>
      {withDivider && <Divider />}
      {onPress ? (
        <Touchable disabled={disabled} onPress={onPress} style={[styles.row, disabled && styles.disabled]}>
          {content}
        </Touchable>
      ) : (
        <View style={styles.row}>{content}</View>
      )}
    </View>
  );
}
