import type { DealsRemark } from '@client/contract/content/deal';
import { StyleSheet, View } from 'react-native';
import { useComplexViewTracking } from '@/core/analytics/useComplexViewTracking';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { FontWeight } from '@/ui/base/fontFaces';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Icon } from '@/ui/controls/Icon';
import { InfoBoxIcon } from '@/ui/icons/membershipIcons';
import { CustomHeader } from '@/ui/screen/CustomHeader';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { DealList } from './DealList';
import { DealPageToken } from './DealService';
import { useDeals } from './useDeals';

/** The screen of the general deals page, or of the page that the route names. */
export function CouponsAndDeals() {
  const { pageToken } = useRouteParams('CouponsAndDeals');
  const { data, loading } = useDeals(pageToken);
  useComplexViewTracking({
    screen: pageToken ? 'VelmoraCouponsAndDeals' : 'CouponsAndDeals',
    payload: () => data,
    isScreenLoading: loading,
  });
  return (
    <ScreenLayout
      header={<CustomHeader title={pageToken === DealPageToken.Velmora ? 'VELMORA' : 'Coupons & Deals'} />}
    >
      <DealList
        deals={data.deals}
        isLoading={loading}
        accessibilityLabel="Coupons & Deals details"
        creativeName="coupons & deals"
        locationId="coupons & deals screen"
        footer={<CouponsAndDealsFooter remarks={data.remarks} />}
        empty={<CouponsAndDealsError />}
      />
    </ScreenLayout>
  );
}

function CouponsAndDealsFooter({ remarks }: { remarks: DealsRemark[] }) {
  return (
    <View style={styles.remarks}>
      {remarks.map((remark, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: remarks have no ids and never change places
        <Remark key={index} {...remark} />
      ))}
    </View>
  );
}

function Remark({ title, text }: DealsRemark) {
  return (
    <View>
      {!!title && <ScaledText style={typography.body}>{title}</ScaledText>}
      {!!text && <ScaledText style={typography.body}>{text}</ScaledText>}
    </View>
  );
}

function CouponsAndDealsError() {
  return (
    <View style={styles.error}>
      <Icon Image={InfoBoxIcon} imageSize={scale(40)} />
      <ScaledText accessibilityRole="header" style={styles.errorTitle}>
        No Coupons & Deals
      </ScaledText>
      <ScaledText style={styles.errorText}>
        {"It seems we can't show you any coupons right now.\nPlease try again later."}
      </ScaledText>
    </View>
  );
}

const styles = StyleSheet.create({
  remarks: { gap: scale(8) },
  error: { alignItems: 'center', gap: scale(8), padding: scale(16), paddingTop: scale(32) },
  errorTitle: { ...typography.title, fontWeight: FontWeight.Demi, textAlign: 'center' },
  errorText: { ...typography.small, textAlign: 'center' },
});
