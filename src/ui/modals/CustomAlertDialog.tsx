import { type ComponentType, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FontWeight } from '../base/fontFaces';
import { palette } from '../base/palette';
import { ScaledText } from '../base/ScaledText';
import { backdropOpacity, scale } from '../base/scale';
import { scaleFont } from '../base/scaleFont';
import { typography } from '../base/typography';
import { CheckboxWithLabel } from '../controls/CheckboxWithLabel';
import { Icon as SizedIcon } from '../controls/Icon';
import { TextButton } from '../controls/TextButton';
import { LoadingIndicator } from '../screen/LoadingIndicator';
import { Dialog } from './Dialog';

interface Props {
  isVisible: boolean;
  title: string;
  subtitle?: string;
  Icon?: ComponentType<{ width?: number; height?: number }>;
  withCheckbox?: boolean;
  checkboxLabel?: string;
  onDismiss: () => void;
  onAccept: () => void;
  /** "YES!" is being saved: that button shows a spinner, and both are disabled. */
  isAccepting?: boolean;
  /** Called when the dialog is dismissed with its checkbox ticked. */
  onCheckboxSelect?: () => void;
  modalDidHide?: () => void;
}

/** Asks a question with two answers, "Not Now" and "YES!". It never hides by itself. */
export function CustomAlertDialog({
  isVisible,
  title,
  subtitle,
  Icon,
  withCheckbox = false,
  checkboxLabel,
  onDismiss,
  onAccept,
  isAccepting = false,
  onCheckboxSelect,
  modalDidHide,
}: Props) {
  const [isTicked, setIsTicked] = useState(false);
  return (
    <Dialog
      isVisible={isVisible}
      accessibilityLabel={title}
      backdropColor={palette.black}
      backdropOpacity={backdropOpacity.semiFull}
      onClose={onDismiss}
      onModalHide={modalDidHide}
      cardStyle={styles.card}
    >
      {Icon && (
        <View style={styles.circle}>
          <SizedIcon Image={Icon} imageWidth={scale(42)} imageHeight={scale(53)} />
        </View>
      )}
      <ScaledText accessibilityRole="header" style={styles.title}>
        {title}
      </ScaledText>
      {subtitle && <ScaledText style={styles.subtitle}>{subtitle}</ScaledText>}
      {withCheckbox && (
        <CheckboxWithLabel
          text={checkboxLabel}
          selected={isTicked}
          onPress={() => setIsTicked(!isTicked)}
          containerStyle={styles.checkbox}
        />
      )}
      <View style={styles.buttons}>
        <TextButton
          onPress={() => {
            if (isTicked) onCheckboxSelect?.();
            onDismiss();
          }}
          disabled={isAccepting}
          style={[styles.button, styles.left]}
          textStyle={[styles.label, isAccepting && styles.disabled]}
        >
          Not Now
        </TextButton>
        <TextButton
          onPress={onAccept}
          accessibilityLabel="YES!"
          aria-busy={isAccepting}
          disabled={isTicked || isAccepting}
          style={[styles.button, styles.right]}
          textStyle={[styles.label, isTicked && styles.disabled]}
        >
          {isAccepting ? <LoadingIndicator visible size="small" /> : 'YES!'}
        </TextButton>
      </View>
    </Dialog>
  );
}

const radius = scale(12);

const styles = StyleSheet.create({
  card: { alignItems: 'center', maxWidth: scale(343), borderRadius: radius },
  circle: {
    position: 'absolute',
    top: -scale(41),
    alignItems: 'center',
    justifyContent: 'center',
    width: scale(82),
    height: scale(82),
    borderRadius: scale(41),
    backgroundColor: palette.pure,
  },
  title: {
    ...typography.title,
    marginTop: scale(41),
    marginBottom: scale(16),
    marginHorizontal: scale(31),
    textAlign: 'center',
  },
  subtitle: {
    ...typography.body,
    marginBottom: scale(16),
    marginHorizontal: scale(17),
    fontWeight: FontWeight.Book,
    textAlign: 'center',
  },
  checkbox: { marginTop: scale(8), marginLeft: scale(16) },
  buttons: { flexDirection: 'row', alignSelf: 'stretch' },
  button: {
    width: '50%',
    height: scale(56),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: scale(1),
    borderColor: palette.grayer,
  },
  left: { borderBottomLeftRadius: radius },
  right: { borderBottomRightRadius: radius },
  label: {
    fontSize: scaleFont(17),
    fontWeight: FontWeight.Demi,
    lineHeight: scale(24),
    color: palette.orvaneVoid,
  },
  disabled: { color: palette.darkGray },
});
