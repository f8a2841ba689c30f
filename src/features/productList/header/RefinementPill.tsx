import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { palette } from '@/ui/base/palette';
import { castShadow, generateHitSlop, scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Icon } from '@/ui/controls/Icon';
import { IconButton } from '@/ui/controls/IconButton';
import { TextButton } from '@/ui/controls/TextButton';
import { CircleErrorFilledIcon } from '@/ui/icons/commonIcons';
import { RefinementLabel } from '../refinement/RefinementLabel';

interface Props {
  label: string;
  onPress?: () => void;
  /** Adds a clear button. */
  onCancel?: () => void;
  /** Shown instead of the label. */
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** One thing that a list is sorted or filtered by. Screen readers reach its content and its clear button separately. */
export function RefinementPill({ label, onPress, onCancel, children, style }: Props) {
  const content = children ?? (
    <RefinementLabel icon={label} style={typography.captionDemi}>
      {label}
    </RefinementLabel>
  );
  return (
    <View style={[styles.pill, style]}>
      {onPress ? (
        <TextButton accessibilityLabel={label} onPress={onPress} style={styles.content}>
          {content}
        </TextButton>
      ) : (
        <View style={styles.content}>{content}</View>
      )}
      {onCancel && (
        <IconButton
          accessibilityLabel={`Clear ${label} Filter`}
          hitSlop={generateHitSlop(scale(6))}
          onPress={onCancel}
          Icon={<Icon Image={CircleErrorFilledIcon} imageSize={scale(16)} />}
          style={styles.clear}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  pill: {
    ...castShadow({ elevation: 3, offsetY: 2, radius: 3 }),
    flexDirection: 'row',
    minHeight: scale(36),
    borderRadius: scale(4),
    backgroundColor: palette.pure,
  },
  content: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: scale(12) },
  clear: { marginLeft: -scale(4), paddingRight: scale(10) },
});
