import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { BatteryRecommenderRouteNames } from '@/core/navigation/routeSequences';
import { goBackToFirstRouteNotIn } from '@/core/navigation/routeStack';
import { useSwipeBack } from '@/core/navigation/useSwipeBack';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useFontSizeScaleFactor } from '@/ui/base/useFontSizeScaleFactor';
import { TextButton } from '@/ui/controls/TextButton';
import { CustomHeader } from '@/ui/screen/CustomHeader';

export const trackExit = (label: 'back' | 'cancel') =>
  AnalyticsService.trackGAEvent({ category: EventCategory.BatteryRecommender, action: 'Exit', label });

interface Props {
  /** Replaces going back one screen, also for Android's back key and the iOS swipe. It must close the step. */
  onBackButtonPress?: () => void;
}

/** The header of all four steps. "Cancel" returns to the screen that opened the recommender. */
export function BatteryRecommenderHeader({ onBackButtonPress }: Props) {
  const navigation = useNavigation();
  useSwipeBack(onBackButtonPress);
  const isTextEnlarged = useFontSizeScaleFactor() > 1;
  const cancel = () => {
    trackExit('cancel');
    goBackToFirstRouteNotIn(BatteryRecommenderRouteNames, navigation.getState()?.routes ?? []);
  };
  return (
    <CustomHeader
      title="Kelmont Battery Recommender"
      centerTitle
      titleStyle={isTextEnlarged && styles.cappedTitle}
      onBackButtonPress={onBackButtonPress}
      rightComponent={
        <TextButton
          accessibilityLabel="Cancel"
          onPress={cancel}
          style={styles.cancel}
          textStyle={styles.cancelText}
        >
          Cancel
        </TextButton>
      }
    />
  );
}

const styles = StyleSheet.create({
  cappedTitle: { maxWidth: scale(235) },
  cancel: { paddingVertical: scale(12), paddingHorizontal: scale(8) },
  cancelText: { ...typography.smallLabelDemi, color: palette.orvaneRed },
});
