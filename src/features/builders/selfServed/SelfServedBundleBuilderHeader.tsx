import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSwipeBack } from '@/core/navigation/useSwipeBack';
import { phoneOS } from '@/platform/device/phone';
import { palette } from '@/ui/base/palette';
import { zIndex } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { HeaderButton } from '@/ui/controls/HeaderButton';
import { CustomHeader } from '@/ui/screen/CustomHeader';

interface Props {
  title: string;
  /** Replaces going back one screen, also for Android's back key and the iOS swipe. It must close the screen. */
  onBackButtonPress?: () => void;
  actionLabel: string;
  onAction: () => void;
  isPositiveAction?: boolean;
  actionDisabled?: boolean;
  /** Shown directly under the bar. */
  children?: ReactNode;
}

export function SelfServedBundleBuilderHeader({
  title,
  onBackButtonPress,
  actionLabel,
  onAction,
  isPositiveAction = false,
  actionDisabled = false,
  children,
}: Props) {
  useSwipeBack(onBackButtonPress);
  return (
    <View style={[styles.frame, phoneOS === 'ios' && styles.raised]}>
      <CustomHeader
        centerTitle
        title={title}
        onBackButtonPress={onBackButtonPress}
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
