import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { generateHitSlop, scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Icon } from '@/ui/controls/Icon';
import { TextButton } from '@/ui/controls/TextButton';
import type { IconImage } from '@/ui/icons/drawIcon';

interface Props {
  icon: IconImage;
  title: string;
  /** Says where the items go. */
  subtitle?: ReactNode;
  /** Without it there is no "Change" button. */
  onChange?: () => void;
}

/** The look of a cart section's header. */
export const SectionHeading = ({ icon, title, subtitle, onChange }: Props) => (
  <View style={styles.heading}>
    <View style={styles.row}>
      <Icon Image={icon} imageSize={iconSize} />
      <ScaledText accessibilityRole="header" style={styles.title}>
        {title}
      </ScaledText>
      {onChange && (
        <TextButton
          accessibilityLabel={`Change ${title}`}
          hitSlop={generateHitSlop(scale(12))}
          onPress={onChange}
          textStyle={styles.change}
        >
          Change
        </TextButton>
      )}
    </View>
    {!!subtitle && <View style={styles.subtitle}>{subtitle}</View>}
  </View>
);

const iconSize = scale(24);
const gap = scale(8);

const styles = StyleSheet.create({
  heading: { paddingHorizontal: scale(16), paddingVertical: scale(12), backgroundColor: palette.pure },
  row: { flexDirection: 'row', alignItems: 'center', gap },
  title: { ...typography.bodyBold, flex: 1 },
  change: { ...typography.smallDemi, textDecorationLine: 'underline' },
  // Lets taps through to the touch area of the button above it.
  subtitle: { marginTop: scale(2), marginLeft: iconSize + gap, pointerEvents: 'none' },
});
