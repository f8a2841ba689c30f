import type { VelmoraPromoCode } from '@client/contract/commerce/cart';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { APIClient } from '@/core/api/APIClient';
import { combine } from '@/core/streams/combine';
import { useLastLoaded } from '@/core/streams/useLastLoaded';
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

const loadConfig = () =>
  combine({
    combineCouponsConfig: APIClient.velmora.getCombineCouponsConfig(),
    cart: APIClient.cart.getLightCartWithoutRecalculate(),
  });

/** The loyalty dashboard. */
export function VelmoraBoard() {
  const coupons = useObservable(() => APIClient.velmora.getCoupons(), [], {
    onError: () => ToastService.showErrorToast(couponsFailure),
  });
  const loadedCoupons = useLastLoaded(coupons.data);
  const missingStatus = coupons.error ? 'failed' : 'loading';
  const config = useObservable(loadConfig);
  const loadedConfig = useLastLoaded(config.data);
  // Counts until the cart is loaded again, from which the reward may have been removed.
  const [appliedHere, setAppliedHere] = useState<{
    promoCode: VelmoraPromoCode;
    since: typeof loadedConfig;
  }>();
  // The cart may have been loaded again between the press and its outcome.
  const markApplied = useStableCallback((promoCode: VelmoraPromoCode) =>
    setAppliedHere({ promoCode, since: loadedConfig }),
  );
  const applied =
    appliedHere && appliedHere.since === loadedConfig
      ? appliedHere.promoCode
      : loadedConfig?.cart.appliedVelmoraPromoCode;

  return (
    <ScreenLayout header={<VelmoraHeader />} style={{ container: commonStyles.pureBackground }}>
      <Loading isLoading={coupons.loading || config.loading} noUnmount noUnmountStyle={styles.dimmed}>
        <VelmoraDashLayout
          coupons={withoutSpent(loadedCoupons ?? [])}
          couponsStatus={loadedCoupons ? 'loaded' : missingStatus}
          hasCartItems={!!loadedConfig?.cart.orderItems?.length}
          appliedVelmoraPromoCode={applied}
          setAppliedVelmoraPromoCode={markApplied}
          combineCouponsConfig={loadedConfig?.combineCouponsConfig}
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
