import { type ComponentType, type ReactElement, type ReactNode, useEffect, useRef } from 'react';
import { ScrollView, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { palette } from '../base/palette';
import { ScaledText } from '../base/ScaledText';
import { generateHitSlop, scale } from '../base/scale';
import { typography } from '../base/typography';
import { ActionButton } from '../controls/ActionButton';
import type { ActionButtonColor } from '../controls/ActionButton.styles';
import { Icon } from '../controls/Icon';
import { IconButton } from '../controls/IconButton';
import { CloseIcon, WarningCircleIcon } from '../icons/commonIcons';
import { Dialog } from './Dialog';

export type InformativeModalButton = {
  text?: ReactNode;
  onPress?: () => void;
  /** Runs when the modal has gone after a press on this button: the place to open another screen. */
  onModalHide?: () => void;
  color?: ActionButtonColor;
  disabled?: boolean;
  isLoading?: boolean;
  accessibilityLabel?: string;
  containerStyle?: StyleProp<ViewStyle>;
};

interface Props {
  isVisible: boolean;
  title?: string;
  /** The name for screen readers, where there is no title. */
  accessibilityLabel?: string;
  titleStyle?: StyleProp<TextStyle>;
  /** An element is rendered unchanged. */
  message?: string | ReactElement;
  centerText?: boolean;
  /** Labelled "Okay" by default. */
  primaryButton?: InformativeModalButton;
  /** Labelled "Cancel" by default. */
  secondaryButton?: InformativeModalButton;
  shouldShowButtonsOnSameRow?: boolean;
  onClose?: () => void;
  /** Defaults to `onClose`, as does the back key's handler. */
  onBackdropPress?: () => void;
  onBackButtonPress?: () => void;
  modalDidHide?: () => void;
  HeaderIcon?: ComponentType<{ width?: number; height?: number }>;
  hideIcon?: boolean;
  hideCloseIcon?: boolean;
}

/** The app's message box. It never hides by itself: the caller does that, usually in `onPress` of a button. */
export function InformativeModal({
  isVisible,
  title,
  accessibilityLabel = title,
  titleStyle,
  message,
  centerText = false,
  primaryButton,
  secondaryButton,
  shouldShowButtonsOnSameRow = false,
  onClose,
  onBackdropPress = onClose,
  onBackButtonPress = onClose,
  modalDidHide,
  HeaderIcon = WarningCircleIcon,
  hideIcon = false,
  hideCloseIcon = false,
}: Props) {
  const pressed = useRef<'primary' | 'secondary' | undefined>(undefined);
  useEffect(() => {
    if (isVisible) pressed.current = undefined;
  }, [isVisible]);

  const draw = (
    kind: 'primary' | 'secondary',
    fallback: string,
    { text = fallback, onPress, onModalHide, containerStyle, color = kind, ...rest }: InformativeModalButton,
  ) => (
    <ActionButton
      {...rest}
      color={color}
      onPress={() => {
        pressed.current = kind;
        onPress?.();
      }}
      containerStyle={[
        kind === 'secondary' && styles.secondary,
        shouldShowButtonsOnSameRow && styles.sharing,
        containerStyle,
      ]}
    >
      {text}
    </ActionButton>
  );
  return (
    <Dialog
      isVisible={isVisible}
      accessibilityLabel={accessibilityLabel}
      onBackdropPress={onBackdropPress}
      onBackButtonPress={onBackButtonPress}
      onModalHide={() => {
        if (pressed.current === 'primary') primaryButton?.onModalHide?.();
        if (pressed.current === 'secondary') secondaryButton?.onModalHide?.();
        modalDidHide?.();
      }}
      cardStyle={[styles.card, hideCloseIcon && styles.withoutClose]}
    >
      {!hideCloseIcon && (
        <IconButton
          accessibilityLabel="Close Warning"
          disabled={!onClose}
          onPress={onClose}
          hitSlop={generateHitSlop(scale(12))}
          Icon={<Icon Image={CloseIcon} imageSize={scale(12)} />}
          style={styles.close}
        />
      )}
      <ScrollView style={styles.text} bounces={false}>
        {!hideIcon && (
          <View style={styles.icon}>
            <Icon Image={HeaderIcon} imageSize={scale(40)} />
          </View>
        )}
        {title && (
          <ScaledText accessibilityRole="header" style={[styles.title, titleStyle]}>
            {title}
          </ScaledText>
        )}
        {typeof message === 'string' ? (
          <ScaledText style={[styles.message, centerText && styles.centered]}>{message}</ScaledText>
        ) : (
          message
        )}
      </ScrollView>
      <View style={[styles.buttons, shouldShowButtonsOnSameRow && styles.row]}>
        {primaryButton && draw('primary', 'Okay', primaryButton)}
        {secondaryButton && draw('secondary', 'Cancel', secondaryButton)}
      </View>
    </Dialog>
  );
}

const styles = StyleSheet.create({
  card: { padding: scale(8) },
  withoutClose: { paddingTop: scale(8 + 18) },
  // Above the text, which would otherwise take the taps on the lower part of its touch area.
  close: { zIndex: 1, alignSelf: 'flex-end', marginTop: scale(6), marginRight: scale(6) },
  // Long texts scroll between the cross and the buttons.
  text: { flexGrow: 0, flexShrink: 1 },
  icon: { alignItems: 'center', marginBottom: scale(12) },
  title: {
    ...typography.title,
    marginBottom: scale(8),
    marginHorizontal: scale(8),
    lineHeight: scale(32),
    textAlign: 'center',
    color: palette.orvaneBlack,
  },
  message: { ...typography.body, marginBottom: scale(8), marginHorizontal: scale(8) },
  centered: { textAlign: 'center' },
  buttons: { marginTop: scale(8) },
  row: { flexDirection: 'row' },
  secondary: { marginTop: scale(8) },
  sharing: { flex: 1, margin: scale(8) },
});
