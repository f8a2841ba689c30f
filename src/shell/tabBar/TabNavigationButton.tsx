import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import type { PrivacyMode } from '@/platform/vendors/RecordingPrivacy';
import { FontWeight } from '@/ui/base/fontFaces';
import { PrivacyWrapper } from '@/ui/base/PrivacyWrapper';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Icon } from '@/ui/controls/Icon';
import { TextButton } from '@/ui/controls/TextButton';
import type { IconImage } from '@/ui/icons/drawIcon';

interface Props {
  active?: boolean;
  label: string;
  ActiveIcon: IconImage;
  InactiveIcon: IconImage;
  iconSize?: number;
  onPress: () => void;
  /** The button opens a tray instead of a screen. */
  opensTray?: boolean;
  Badge?: ReactElement;
  /** Shows a dot when there is no other badge. */
  withDefaultBadge?: boolean;
  /** The destination named in the screen reader hint. */
  accessibilityHintTarget?: string;
  /** For a label that names the user. */
  privacy?: PrivacyMode;
}

export function TabNavigationButton({
  active = false,
  label,
  ActiveIcon,
  InactiveIcon,
  iconSize = scale(20),
  onPress,
  opensTray = false,
  Badge,
  withDefaultBadge = false,
  accessibilityHintTarget = label,
  privacy,
}: Props) {
  return (
    <TextButton
      accessibilityHint={
        opensTray ? `Opens ${accessibilityHintTarget} tray` : `Navigates to ${accessibilityHintTarget} screen`
      }
      aria-expanded={opensTray ? active : undefined}
      aria-selected={opensTray ? undefined : active}
      onPress={onPress}
      style={styles.tab}
    >
      <View style={[styles.icon, active && styles.activeIcon]}>
        <Icon Image={active ? ActiveIcon : InactiveIcon} imageSize={iconSize} />
        {Badge ?? (withDefaultBadge && <View style={styles.dot} />)}
      </View>
      <PrivacyWrapper privacy={privacy} containerStyle={styles.privateLabel}>
        <ScaledText numberOfLines={1} style={[styles.label, active && styles.activeLabel]}>
          {label}
        </ScaledText>
      </PrivacyWrapper>
    </TextButton>
  );
}

const styles = StyleSheet.create({
  tab: { flex: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: scale(4) },
  icon: {
    alignItems: 'center',
    justifyContent: 'center',
    width: scale(32),
    height: scale(32),
    borderRadius: scale(16),
  },
  activeIcon: { backgroundColor: palette.orvaneVoid },
  dot: {
    position: 'absolute',
    top: scale(3),
    right: scale(3),
    width: scale(10),
    height: scale(10),
    borderWidth: scale(1),
    borderColor: palette.pure,
    borderRadius: scale(5),
    backgroundColor: palette.orvaneRed,
  },
  // A browser would let a long name run over the neighbours.
  privateLabel: { maxWidth: '100%' },
  label: { ...typography.caption, marginTop: scale(2) },
  activeLabel: { fontWeight: FontWeight.Bold, color: palette.orvaneBlack },
});
