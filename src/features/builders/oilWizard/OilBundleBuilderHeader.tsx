import { useNavigation } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { OilBundleBuilderSequenceRouteNames } from '@/core/navigation/routeSequences';
import { goBackToFirstRouteNotIn } from '@/core/navigation/routeStack';
import { useSwipeBack } from '@/core/navigation/useSwipeBack';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { CenteredButton } from '@/ui/controls/CenteredButton';
import { CustomHeader } from '@/ui/screen/CustomHeader';
import { trackOilBundleEvent } from './trackOilBundleEvent';

interface Props {
  /** Replaces going back one screen, also for Android's back key and the iOS swipe. It must close the step. */
  onBackButtonPress?: () => void;
  children?: ReactNode;
}

export function OilBundleBuilderHeader({ onBackButtonPress, children }: Props) {
  const navigation = useNavigation();
  useSwipeBack(onBackButtonPress);
  const cancel = () => {
    trackOilBundleEvent('Exit', 'cancel');
    goBackToFirstRouteNotIn(OilBundleBuilderSequenceRouteNames, navigation.getState()?.routes ?? []);
  };
  return (
    <>
      <CustomHeader
        title="Oil Bundle Builder"
        centerTitle
        onBackButtonPress={onBackButtonPress}
        rightComponent={
          <CenteredButton
            accessibilityLabel="Cancel"
            onPress={cancel}
            style={styles.cancel}
            textStyle={styles.text}
          >
            Cancel
          </CenteredButton>
        }
      />
      {children}
    </>
  );
}

const styles = StyleSheet.create({
  cancel: { height: scale(48), paddingHorizontal: scale(8) },
  text: { ...typography.smallLabelDemi, color: palette.orvaneRed },
});
