import { useNavigation } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { OilBundleBuilderSequenceRouteNames } from '@/core/navigation/routeSequences';
import { goBackToFirstRouteNotIn } from '@/core/navigation/routeStack';
import { useSwipeBack } from '@/core/navigation/useSwipeBack';
import { HeaderButton } from '@/ui/controls/HeaderButton';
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
        rightComponent={<HeaderButton label="Cancel" onPress={cancel} />}
      />
      {children}
    </>
  );
}
