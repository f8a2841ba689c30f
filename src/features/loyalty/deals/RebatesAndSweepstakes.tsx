import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { useFlag } from '@/core/flags/useFlag';
import { buildConfig } from '@/platform/runtime/buildConfig';
import { Link } from '@/ui/base/Link';
import { ScaledText } from '@/ui/base/ScaledText';
import { typography } from '@/ui/base/typography';
import { CustomHeader } from '@/ui/screen/CustomHeader';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { DealList } from './DealList';
import { DealPageToken } from './DealService';
import { useDeals } from './useDeals';

export function RebatesAndSweepstakes() {
  const { data, loading } = useDeals(DealPageToken.RebatesAndSweepstakes);
  const rebateCenterUrl = useFlag<string>(LaunchDarklyFlags.ConfigureRebatesCenterUrl, '');
  return (
    <ScreenLayout header={<CustomHeader title="Rebates & Sweepstakes" />}>
      <DealList
        openLinkEvenIfNotSupported
        deals={data.deals}
        isLoading={loading}
        accessibilityLabel="Rebates and Sweepstakes Details"
        creativeName="rebates & sweepstakes"
        locationId="rebates & sweepstakes screen"
        header={<ClarificationHeader rebateCenterUrl={rebateCenterUrl} />}
        empty="Sorry, we couldn't load the rebates and sweepstakes. Please try again later."
      />
    </ScreenLayout>
  );
}

function ClarificationHeader({ rebateCenterUrl }: { rebateCenterUrl: string }) {
  const phone = buildConfig('REBATE_CENTER_PHONE') ?? 'us';
  return (
    <ScaledText style={typography.small}>
      {`Welcome to the Orvane Auto Parts Rebates Center! If you have questions regarding your rebate status please call ${phone} for assistance.`}
      {!!rebateCenterUrl && (
        <>
          {'\u00a0To redeem a rebate from a prior month, visit our rebate center\u00a0'}
          <Link href={rebateCenterUrl} underlined style={typography.smallDemi}>
            here
          </Link>
          .
        </>
      )}
    </ScaledText>
  );
}
