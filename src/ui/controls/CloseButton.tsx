import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { scale } from '../base/scale';
import { CloseIcon } from '../icons/commonIcons';
import { Touchable } from './Touchable';

const iconSize = scale(12);

interface Props {
  closePage: () => void;
  style?: StyleProp<ViewStyle>;
  accessibilityLabel?: string;
}

export function CloseButton({ closePage, style, accessibilityLabel = 'Close' }: Props) {
  return (
    <Touchable onPress={closePage} accessibilityLabel={accessibilityLabel} style={[styles.button, style]}>
      <CloseIcon width={iconSize} height={iconSize} />
    </Touchable>
  );
}

const styles = StyleSheet.create({ button: { padding: scale(14) } });
