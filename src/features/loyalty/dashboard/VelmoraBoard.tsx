import type { VelmoraPromoCode } from '@client/contract/commerce/cart';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { APIClient } from '@/core/api/APIClient';
import { useLastKnown } from '@/core/streams/useLastKnown';
import { useObservable } from '@/core/streams/useObservable';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { ToastService } from '@/core/toasts/ToastService';
import { scale } from '@/ui/base/scale';
import { Icon } from '@/ui/controls/Icon';
import { commonStyles } from '@/ui/display/commonStyles';
import { VelmoraLogo } from '@/ui/icons/bonusPointsIcons';
import { BackButton } from '@/ui/screen/BackButton';
import { BaseHeaderLayout } from '@/ui/screen/BaseHeaderLayout';
import { Loading } from '@/ui/screen/Loading';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { withoutSpent } from '../rewards/combineRewards';
import { couponsFailure } from '../rewards/VelmoBucksList';
import { VelmoraDashLayout } from './VelmoraDashLayout';

/** The loyalty dashboard. */
export function VelmoraBoard() {
  const coupons = useObservable(() => APIClient.velmora.getCoupons(), [], {
    onError: () => ToastService.showErrorToast(couponsFailure),
  });
  const loadedCoupons = useLastKnown(coupons.data);
  const cart = useLastKnown(useObservable(() => APIClient.cart.getLightCartWithoutRecalculate()).data);
  const config = useLastKnown(useObservable(() => APIClient.velmora.getCombineCouponsConfig()).data);
  // Counts until the cart is loaded again, from which the reward may have been removed.
  const [appliedHere, setAppliedHere] = useState<{ promoCode: VelmoraPromoCode; since: typeof cart }>();
  // The cart may have been loaded again between the press and its outcome.
  const markApplied = useStableCallback((promoCode: VelmoraPromoCode) =>
    setAppliedHere({ promoCode, since: cart }),
  );
  const applied =
    appliedHere && appliedHere.since === cart ? appliedHere.promoCode : cart?.appliedVelmoraPromoCode;

  return (
    <ScreenLayout header={<VelmoraHeader />} style={{ container: commonStyles.pureBackground }}>
      {/* Not for the cart, which may be slow: at the register only the barcodes matter. */}
      <Loading isLoading={coupons.loading} noUnmount noUnmountStyle={styles.dimmed}>
        <VelmoraDashLayout
          coupons={withoutSpent(loadedCoupons ?? [])}
          couponsStatus={loadedCoupons ? 'loaded' : (coupons.error ?? 'loading')}
          hasCartItems={!!cart?.orderItems?.length}
          appliedVelmoraPromoCode={applied}
          setAppliedVelmoraPromoCode={markApplied}
          // Without the cart, the reward applied to it would be offered too.
          combineCouponsConfig={cart && config}
        />
      </Loading>
    </ScreenLayout>
  );
}

const VelmoraHeader = () => (
  <BaseHeaderLayout>
    <View style={styles.side}>
      <BackButton />
    </View>
    <View accessible accessibilityRole="header" aria-level={1} accessibilityLabel="Velmora">
      <Icon Image={VelmoraLogo} imageWidth={scale(200)} imageHeight={scale(34)} />
    </View>
    <View style={styles.side} />
  </BaseHeaderLayout>
);

const styles = StyleSheet.create({
  dimmed: { opacity: 0.5 },
  side: { flex: 1, alignItems: 'flex-start' },
});
