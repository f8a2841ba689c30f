import type { VelmoraCoupon } from '@client/contract/customer/loyalty';
import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { toItsEnd } from '@/core/streams/toItsEnd';
import { useTask } from '@/core/streams/useTask';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { commonStyles } from '@/ui/display/commonStyles';
import { Divider } from '@/ui/display/Divider';
import { CloseIcon } from '@/ui/icons/commonIcons';
import { BackButton } from '@/ui/screen/BackButton';
import { BaseHeaderLayout } from '@/ui/screen/BaseHeaderLayout';
import { Loading } from '@/ui/screen/Loading';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { SelectableVelmoBucks } from './SelectableVelmoBucks';
import { useCombineSelection } from './useCombineSelection';
import { VelmoraCombineBoardFooter } from './VelmoraCombineBoardFooter';
import { type CombineCouponsResult, VelmoraCombineCouponsModal } from './VelmoraCombineCouponsModal';

const closeIconSize = scale(16);

const trackCombineBoardGAEvent = (label: string) =>
  AnalyticsService.trackGAEvent({
    category: EventCategory.VelmoraDashboard,
    action: 'combine velmo bucks',
    label,
  });

/** The screen on which a member merges several rewards into one. */
export function VelmoraCombineBoard() {
  const { coupons, combineCouponsConfig } = useRouteParams('VelmoraCombineBoard');
  const { maxValue } = combineCouponsConfig;
  const { eligible, ineligible, selected, totalValue, canCombine, canToggle, toggle } = useCombineSelection(
    coupons,
    maxValue,
  );
  const [combineCouponsResult, setResult] = useState<CombineCouponsResult>();
  const [run, isCombining] = useTask();

  const combineSelected = () => {
    // The result's modal waits for the spinner to go. A press in between would send rewards that no longer exist.
    if (combineCouponsResult) return;
    const codes = selected.map(({ code }) => code);
    run(
      () => {
        trackCombineBoardGAEvent('combine');
        trackCombineBoardGAEvent(selected.map(({ value }) => `$${value}`).join(', '));
        return toItsEnd(APIClient.velmora.combineCoupons(codes));
      },
      {
        next: (coupon) => setResult({ status: 'success', coupon }),
        error: (error) => {
          logger.error('Error combining Velmora coupons', { codes, error });
          setResult({ status: 'error' });
        },
      },
    );
  };

  return (
    <ScreenLayout
      style={{ container: commonStyles.pureBackground }}
      header={
        <BaseHeaderLayout hideBorders>
          <BackButton Image={CloseIcon} iconSize={closeIconSize} />
        </BaseHeaderLayout>
      }
      footer={
        <VelmoraCombineBoardFooter
          totalValue={totalValue}
          combineDisabled={!canCombine}
          onCombinePress={combineSelected}
          onCancel={() => trackCombineBoardGAEvent('cancel')}
        />
      }
    >
      <Loading isLoading={isCombining} mustFinish noUnmount noUnmountStyle={styles.dimmed}>
        <ScrollView contentContainerStyle={styles.content}>
          <ScaledText accessibilityRole="header" aria-level={1} style={typography.title}>
            Combine Velmo Bucks
          </ScaledText>
          <ScaledText style={styles.note}>
            {`Maximum combined value of $${maxValue}. Only $5, $10, and $15 Velmo Bucks, without a minimum purchase requirement, can be combined.`}
          </ScaledText>
          {eligible.map((coupon) => (
            <SelectableVelmoBucks
              key={coupon.code}
              coupon={coupon}
              selected={selected.includes(coupon)}
              combineIneligible={!canToggle(coupon)}
              onPress={() => toggle(coupon)}
            />
          ))}
          {ineligible.length > 0 && <IneligibleCoupons coupons={ineligible} />}
        </ScrollView>
        <VelmoraCombineCouponsModal
          combineCouponsResult={combineCouponsResult}
          onModalHide={() => setResult(undefined)}
        />
      </Loading>
    </ScreenLayout>
  );
}

const IneligibleCoupons = ({ coupons }: { coupons: VelmoraCoupon[] }) => (
  <>
    <Divider style={styles.divider} />
    <ScaledText accessibilityRole="header" style={typography.bodyBold}>
      Ineligible Coupons
    </ScaledText>
    <ScaledText style={styles.note}>These coupons are not available for combining.</ScaledText>
    {coupons.map((coupon) => (
      <SelectableVelmoBucks key={coupon.code} coupon={coupon} combineIneligible />
    ))}
  </>
);

const styles = StyleSheet.create({
  dimmed: { opacity: 0.5 },
  content: { paddingHorizontal: scale(16), paddingBottom: scale(16) },
  note: { ...typography.small, marginVertical: scale(8) },
  divider: { marginVertical: scale(16) },
});
