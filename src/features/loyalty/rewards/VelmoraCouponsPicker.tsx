import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { useObservable } from '@/core/streams/useObservable';
import { useTask } from '@/core/streams/useTask';
import { CartService } from '@/core/thunks/CartService';
import { ToastService } from '@/core/toasts/ToastService';
import { FontWeight } from '@/ui/base/fontFaces';
import { ownSize } from '@/ui/base/ownSize';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { scaleFont } from '@/ui/base/scaleFont';
import { typography } from '@/ui/base/typography';
import { FooterButton } from '@/ui/controls/FooterButton';
import { getRadioIcon } from '@/ui/controls/getRadioIcon';
import { RadioButton } from '@/ui/controls/RadioButton';
import { commonStyles } from '@/ui/display/commonStyles';
import { Divider } from '@/ui/display/Divider';
import { CustomHeader } from '@/ui/screen/CustomHeader';
import { Loading } from '@/ui/screen/Loading';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { formatCoupon } from './formatCoupon';
import { getActiveCoupons } from './velmoraCouponUtils';

const radioIconSize = scale(22);

const useVelmoraCoupons = () =>
  useObservable(() => APIClient.velmora.getCoupons(), [], {
    retryOnScreenFocus: false,
    onError: ToastService.showErrorToast,
  });

/** The screen on which a member picks the reward for their cart. */
export function VelmoraCouponsPicker() {
  const appliedCode = useRouteParams('VelmoraCouponsPicker').appliedVelmoraPromoCode?.code;
  const { goBack } = useNavigation();
  const { data = [], loading } = useVelmoraCoupons();
  const [selectedCode, setSelectedCode] = useState(appliedCode);
  const [run, isApplying] = useTask();
  const coupons = getActiveCoupons(data);
  const isBusy = loading || isApplying;

  const apply = () => {
    const coupon = coupons.find(({ code }) => code === selectedCode);
    if (!coupon) return logger.error('Expected to find coupon object for selected code, but was missing');
    const { code, type } = coupon;
    const onApplied = () =>
      AnalyticsService.trackGAEvent({
        category: EventCategory.CartAndCheckout,
        action: 'apply velmora promo code',
        label: type,
      });
    run(() => CartService.applyCode(code, { promoCodeToTrack: code, onApplied }), {
      complete: goBack,
      error: () => ToastService.showErrorToast('There was a problem applying your coupon'),
    });
  };

  return (
    <ScreenLayout
      style={{ container: commonStyles.pureBackground }}
      header={<CustomHeader title="Select Velmora Rewards" centerTitle titleStyle={typography.bodyBold} />}
      footer={
        <FooterButton
          label="Apply Velmora Rewards"
          isLoading={isBusy}
          disabled={isBusy || selectedCode === appliedCode}
          onPress={apply}
          textStyle={typography.labelDemi}
        />
      }
    >
      <Loading isLoading={isBusy} mustFinish={isApplying}>
        {coupons.length === 0 ? (
          <ScaledText style={styles.empty}>No Rewards Available</ScaledText>
        ) : (
          <ScrollView contentContainerStyle={styles.list}>
            {coupons.map((coupon, index) => (
              <View key={coupon.code}>
                {index > 0 && <Divider />}
                <RadioButton
                  label={formatCoupon(coupon)}
                  checked={coupon.code === selectedCode}
                  onPress={() => setSelectedCode(coupon.code)}
                  getIcon={getRadioIcon}
                  iconSize={radioIconSize}
                  buttonStyle={styles.row}
                  textStyle={typography.label}
                />
              </View>
            ))}
          </ScrollView>
        )}
      </Loading>
    </ScreenLayout>
  );
}

const styles = StyleSheet.create({
  list: { paddingHorizontal: scale(16), paddingVertical: scale(8) },
  row: { ...ownSize, paddingVertical: scale(16) },
  empty: {
    ...typography.body,
    margin: scale(32),
    fontSize: scaleFont(17),
    fontWeight: FontWeight.Book,
    textAlign: 'center',
  },
});
