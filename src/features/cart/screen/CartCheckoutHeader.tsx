import { useNavigation } from '@react-navigation/native';
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { getPreviousRouteName } from '@/core/navigation/routeStack';
import { scale } from '@/ui/base/scale';
import { ShareIcon } from '@/ui/controls/ShareIcon';
import { CustomHeader } from '@/ui/screen/CustomHeader';
import { trackCartEvent } from '../common/cartAnalytics';

/** A builder's last step has been added to the cart: going back into it would offer the same products again. */
const builderResults: readonly (string | undefined)[] = [
  'OilBundleBuilderReview',
  'BatteryRecommenderResults',
  'SelfServedBundleBuilderOverviewScreen',
  'SelfServedBundleBuilderStep',
];

interface Props {
  goBack: () => void;
  onSharePress: () => void;
  withShareIcon: boolean;
  /** While it is, `goBack` alone decides: leaving would lose the order's confirmation. */
  isPaymentSubmitted?: boolean;
}

export const CartCheckoutHeader = memo(function CartCheckoutHeader({
  goBack,
  onSharePress,
  withShareIcon,
  isPaymentSubmitted,
}: Props) {
  const navigation = useNavigation();
  const leave = () => {
    trackCartEvent('back', 'click');
    const previous = getPreviousRouteName(navigation.getState()?.routes ?? []);
    if (builderResults.includes(previous) && !isPaymentSubmitted) NavigationService.navigate(Routes.Home());
    else goBack();
  };
  return (
    <CustomHeader
      title="Cart & Checkout"
      centerTitle
      onBackButtonPress={leave}
      rightComponent={
        withShareIcon ? (
          <ShareIcon blackIcon onPress={onSharePress} containerStyle={styles.share} />
        ) : undefined
      }
    />
  );
});

const styles = StyleSheet.create({ share: { marginRight: scale(8) } });
