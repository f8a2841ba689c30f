import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { BatteryRecommenderRouteNames } from '@/core/navigation/routeSequences';
import { goBackToFirstRouteNotIn } from '@/core/navigation/routeStack';
import { useSwipeBack } from '@/core/navigation/useSwipeBack';
import { scale } from '@/ui/base/scale';
import { scaleFont } from '@/ui/base/scaleFont';
import { useFontSizeScaleFactor } from '@/ui/base/useFontSizeScaleFactor';
import { HeaderButton } from '@/ui/controls/HeaderButton';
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
      rightComponent={<HeaderButton label="Cancel" onPress={cancel} />}
    />
  );
}

const styles = StyleSheet.create({
  // Smaller, so that enlarged text fits a small phone.
  cappedTitle: { maxWidth: scale(235), fontSize: scaleFont(13) },
});
