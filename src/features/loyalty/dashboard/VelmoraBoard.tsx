import type { VelmoraPromoCode } from '@client/contract/commerce/cart';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { tap } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { useObservable } from '@/core/streams/useObservable';
import { ToastService } from '@/core/toasts/ToastService';
import { scale } from '@/ui/base/scale';
import { Icon } from '@/ui/controls/Icon';
import { commonStyles } from '@/ui/display/commonStyles';
import { VelmoraLogo } from '@/ui/icons/bonusPointsIcons';
import { BackButton } from '@/ui/screen/BackButton';
import { BaseHeaderLayout } from '@/ui/screen/BaseHeaderLayout';
import { Loading } from '@/ui/screen/Loading';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { VelmoraDashLayout } from './VelmoraDashLayout';

/** The loyalty dashboard. */
export function VelmoraBoard() {
  const coupons = useObservable(() => APIClient.velmora.getCoupons(), [], {
    onError: () => ToastService.showErrorToast('Error while loading Velmora coupons'),
  });
  const config = useObservable(() => APIClient.velmora.getCombineCouponsConfig(), [], {
    retryOnScreenFocus: false,
  });
  const [appliedVelmoraPromoCode, setAppliedVelmoraPromoCode] = useState<VelmoraPromoCode>();
  // Again on each return, because the reward may have been removed in the cart.
  const cart = useObservable(() =>
    APIClient.cart
      .getLightCartWithoutRecalculate()
      .pipe(tap((loaded) => setAppliedVelmoraPromoCode(loaded.appliedVelmoraPromoCode))),
  );

  return (
    <ScreenLayout header={<VelmoraHeader />} style={{ container: commonStyles.pureBackground }}>
      {/* Not for the cart, which may be slow: at the register only the barcodes matter. */}
      <Loading isLoading={coupons.loading || config.loading} noUnmount noUnmountStyle={styles.dimmed}>
        <VelmoraDashLayout
          coupons={coupons.data ?? []}
          appliedVelmoraPromoCode={appliedVelmoraPromoCode}
          setAppliedVelmoraPromoCode={setAppliedVelmoraPromoCode}
          // Without the cart, the reward applied to it would be offered too.
          combineCouponsConfig={cart.data && config.data}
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
