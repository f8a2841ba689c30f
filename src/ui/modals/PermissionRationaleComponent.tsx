import { type ReactNode, useCallback } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import type { PermissionRationale } from '@/core/device/PermissionService';
import { phoneOS } from '@/platform/device/phone';
import { FontWeight } from '../base/fontFaces';
import { palette } from '../base/palette';
import { ScaledText } from '../base/ScaledText';
import { scale } from '../base/scale';
import { scaleFont } from '../base/scaleFont';
import { typography } from '../base/typography';
import { useAnnouncement } from '../base/useAnnouncement';
import { CloseButton } from '../controls/CloseButton';
import { Icon } from '../controls/Icon';
import { TextButton } from '../controls/TextButton';
import { statusBarBackground } from '../screen/BaseHeaderLayout.styles';
import { useBackHandler } from '../screen/useBackHandler';
import { FullScreenModal } from './FullScreenModal';
import { SafeAreaLayout } from './SafeAreaLayout';

interface Props {
  rationale: PermissionRationale;
  onAccept: () => void;
  onDismiss: () => void;
  /** Renders as a modal, shown while `isVisible`; otherwise as an overlay on its preceding siblings. */
  isModal?: boolean;
  isVisible?: boolean;
}

/** Explains why the app is about to request a permission. On iOS the system prompt can't be skipped. */
export function PermissionRationaleComponent({ isModal = false, isVisible = false, ...rest }: Props) {
  const content = (
    <>
      <HeaderLayout {...rest} />
      <ContentLayout {...rest} />
    </>
  );
  const { title } = rest.rationale.description;
  return isModal ? (
    <FullScreenModal isVisible={isVisible} accessibilityLabel={title} onBackButtonPress={rest.onDismiss}>
      {content}
    </FullScreenModal>
  ) : (
    <Overlay title={title} onBackKey={rest.onDismiss}>
      {content}
    </Overlay>
  );
}

type OverlayProps = { title: string; onBackKey: () => void; children: ReactNode };

function Overlay({ title, onBackKey, children }: OverlayProps) {
  const dismiss = useCallback(() => {
    onBackKey();
    return true;
  }, [onBackKey]);
  useBackHandler(dismiss);
  useAnnouncement(title);
  return (
    <View
      role="dialog"
      aria-modal
      accessibilityLabel={title}
      onAccessibilityEscape={onBackKey}
      style={styles.overlay}
    >
      <SafeAreaLayout>{children}</SafeAreaLayout>
    </View>
  );
}

const hasWayOut = phoneOS === 'android';

const HeaderLayout = ({ onDismiss }: Props) => (
  <View style={styles.header}>
    <StatusBar backgroundColor={statusBarBackground} barStyle="dark-content" />
    {hasWayOut && <CloseButton accessibilityLabel="Exit" closePage={onDismiss} />}
  </View>
);

const ContentLayout = ({ rationale, onAccept, onDismiss }: Props) => {
  const { SvgImage, description, requestButton } = rationale;
  return (
    <View style={styles.content}>
      <Icon Image={SvgImage} imageWidth={scale(42.67)} imageHeight={scale(53.34)} />
      <ScaledText accessibilityRole="header" style={styles.title}>
        {description.title}
      </ScaledText>
      <ScaledText style={styles.text}>{description.text}</ScaledText>
      <TextButton
        accessibilityLabel="Enable Location"
        onPress={onAccept}
        style={[styles.button, styles.accept]}
        textStyle={styles.label}
      >
        {hasWayOut ? requestButton.androidText : 'Continue'}
      </TextButton>
      {hasWayOut && (
        <TextButton onPress={onDismiss} style={styles.button} textStyle={styles.label}>
          Not Now
        </TextButton>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  overlay: { ...StyleSheet.absoluteFill, backgroundColor: palette.pure },
  header: {
    alignItems: 'flex-end',
    minHeight: scale(40),
    backgroundColor: palette.pure,
  },
  content: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: scale(10),
    backgroundColor: palette.pure,
  },
  title: {
    marginVertical: scale(16),
    fontSize: scaleFont(24),
    fontWeight: FontWeight.Demi,
    textAlign: 'center',
    color: palette.orvaneVoid,
  },
  text: { ...typography.label, marginBottom: scale(32), fontWeight: FontWeight.Book, textAlign: 'center' },
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    width: scale(343),
    height: scale(48),
    marginTop: scale(8),
    borderRadius: 4,
    backgroundColor: palette.lightGray,
  },
  accept: { backgroundColor: palette.orvaneYellow },
  label: typography.smallLabelDemi,
});
