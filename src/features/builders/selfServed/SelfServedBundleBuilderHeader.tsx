import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { phoneOS } from '@/platform/device/phone';
import { palette } from '@/ui/base/palette';
import { zIndex } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { HeaderButton } from '@/ui/controls/HeaderButton';
import { CustomHeader } from '@/ui/screen/CustomHeader';

interface Props {
  title: string;
  actionLabel: string;
  onAction: () => void;
  isPositiveAction?: boolean;
  actionDisabled?: boolean;
  /** Shown directly under the bar. */
  children?: ReactNode;
}

export function SelfServedBundleBuilderHeader({
  title,
  actionLabel,
  onAction,
  isPositiveAction = false,
  actionDisabled = false,
  children,
}: Props) {
  return (
    <View style={[styles.frame, phoneOS === 'ios' && styles.raised]}>
      <CustomHeader
        centerTitle
        title={title}
        titleStyle={typography.smallDemi}
        rightComponent={
          <HeaderButton
            label={actionLabel}
            disabled={actionDisabled}
            onPress={onAction}
            textStyle={[isPositiveAction && styles.positive, actionDisabled && styles.disabled]}
          />
        }
      />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  // Children that slide away leave their place to the list beneath.
  frame: { pointerEvents: 'box-none' },
  raised: { zIndex: zIndex.screenHeader },
  positive: { color: palette.lightBlue },
  disabled: { color: palette.darkGray },
});
