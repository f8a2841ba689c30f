import type { ReactElement, Ref } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { Icon } from '../controls/Icon';
import { AttentionIcon } from '../icons/commonIcons';
import type { IconImage } from '../icons/drawIcon';
import { FontWeight } from './fontFaces';
import { palette } from './palette';
import { ScaledText } from './ScaledText';
import { scale } from './scale';
import { typography } from './typography';
import { useAnnouncement } from './useAnnouncement';

const defaultIconWidth = scale(22);
const defaultIconHeight = scale(18);

interface Props {
  ref?: Ref<View>;
  /** An element is rendered unchanged. */
  errorMessage: string | ReactElement;
  accessibilityLabel?: string;
  Image?: IconImage;
  iconWidth?: number;
  iconHeight?: number;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/** The red error box, shown above or below whatever it refers to. */
export function ErrorPlaceholder({
  ref,
  errorMessage,
  accessibilityLabel = 'Error Placeholder',
  Image = AttentionIcon,
  iconWidth = defaultIconWidth,
  iconHeight = defaultIconHeight,
  style,
  textStyle,
}: Props) {
  const announced = useAnnouncement(typeof errorMessage === 'string' ? errorMessage : undefined);
  return (
    <View ref={ref} {...announced} accessibilityLabel={accessibilityLabel} style={[styles.box, style]}>
      <View style={styles.icon}>
        <Icon Image={Image} imageWidth={iconWidth} imageHeight={iconHeight} />
      </View>
      {typeof errorMessage === 'string' ? (
        <ScaledText style={[styles.message, textStyle]}>{errorMessage}</ScaledText>
      ) : (
        errorMessage
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    marginTop: scale(16),
    paddingHorizontal: scale(16),
    paddingVertical: scale(12),
    borderRadius: scale(4),
    backgroundColor: palette.orvaneRed,
  },
  icon: { marginRight: scale(8) },
  message: {
    ...typography.body,
    flexShrink: 1,
    minWidth: 0,
    fontWeight: FontWeight.Book,
    color: palette.pure,
  },
});
