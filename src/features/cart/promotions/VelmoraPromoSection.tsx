import type { VelmoraPromoCode } from '@client/contract/commerce/cart';
import type { VelmoraProfile } from '@client/contract/customer/loyalty';
import { VelmoraCouponStatus } from '@client/contract/customer/loyaltyEnums';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { catchError, EMPTY } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { useFocusCheck } from '@/core/navigation/useFocusCheck';
import { CartService } from '@/core/thunks/CartService';
import type { UpdateGate } from '@/features/fulfillment/common/UpdateGate';
import { formatCoupon } from '@/features/loyalty/rewards/formatCoupon';
import { ownSize } from '@/ui/base/ownSize';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Icon } from '@/ui/controls/Icon';
import { Touchable } from '@/ui/controls/Touchable';
import { TouchableBlock } from '@/ui/controls/TouchableBlock';
import { AddOnYellowIcon, VelmoraMark } from '@/ui/icons/cartLineIcons';
import { trackCartEvent } from '../common/cartAnalytics';
import { logFailedRemoval } from './cancelPromotion';
import { useVelmoraCoupon } from './useVelmoraCoupon';

interface ButtonProps {
  /** The reward that is on the order. */
  velmoraPromoCode?: VelmoraPromoCode;
  onUpdateInitiated: UpdateGate;
}

interface Props extends ButtonProps {
  isLogged: boolean;
  velmoraProfile?: VelmoraProfile | null;
}

/** The first row of the loyalty card: a guest is asked to sign in, a member to choose a reward. */
export function VelmoraPromoSection({ isLogged, velmoraProfile, ...button }: Props) {
  if (!isLogged) return <VelmoraSignIn />;
  return velmoraProfile ? <VelmoraPromoButton {...button} /> : null;
}

function VelmoraPromoButton({ velmoraPromoCode, onUpdateInitiated }: ButtonProps) {
  const { data: coupon } = useVelmoraCoupon(velmoraPromoCode?.code);

  // A reward that was redeemed elsewhere or has expired would stop the order, so it is removed without asking. Each load
  // of the cart starts another try, so a failure must not load the cart.
  useEffect(() => {
    const isSpent =
      coupon?.status === VelmoraCouponStatus.REDEEMED || coupon?.status === VelmoraCouponStatus.EXPIRED;
    if (!velmoraPromoCode || !isSpent) return;
    const removal$ = APIClient.promo.cancelCode(velmoraPromoCode.couponType).pipe(
      catchError((error) => {
        logFailedRemoval(error);
        return EMPTY;
      }),
    );
    CartService.change(removal$).subscribe();
  }, [coupon, velmoraPromoCode]);

  const isInFront = useFocusCheck();
  const openPicker = () =>
    onUpdateInitiated(() => {
      if (!isInFront()) return;
      trackCartEvent('velmora promo section', 'add velmora rewards');
      NavigationService.navigate(Routes.VelmoraCouponsPicker({ appliedVelmoraPromoCode: velmoraPromoCode }));
    });
  return (
    <Touchable onPress={openPicker} style={styles.row}>
      <Logo />
      <ScaledText style={styles.text}>{coupon ? formatCoupon(coupon) : 'Select a Velmora Reward'}</ScaledText>
      {!coupon && (
        <View style={styles.add}>
          <Icon Image={AddOnYellowIcon} imageSize={scale(28)} />
        </View>
      )}
    </Touchable>
  );
}

function VelmoraSignIn() {
  const signIn = () => {
    trackCartEvent('velmora promo section', 'sign in to velmora');
    NavigationService.navigate(Routes.Login({}));
  };
  return (
    <View style={styles.row}>
      <Logo />
      <ScaledText style={styles.text}>Sign In to use Velmora</ScaledText>
      <TouchableBlock
        label="Sign In"
        onPress={signIn}
        style={styles.pill}
        textStyle={typography.smallLabelDemi}
      />
    </View>
  );
}

const Logo = () => <Icon Image={VelmoraMark} imageWidth={scale(36)} imageHeight={scale(24)} />;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: scale(12), minHeight: scale(40) },
  text: { ...typography.smallDemi, flex: 1 },
  // In line with the button in the code field above.
  add: { marginRight: scale(9) },
  pill: { ...ownSize, minHeight: scale(36), borderRadius: scale(18) },
});
