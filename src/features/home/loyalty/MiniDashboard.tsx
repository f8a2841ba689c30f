import type { VelmoraProfile } from '@client/contract/customer/loyalty';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { DashboardSection } from '@/core/actions/dashboardSections';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { useValueObservable } from '@/core/streams/useValueObservable';
import { convertCurrencyToString, DollarSignPosition } from '@/core/texts/convertCurrencyToString';
import { countOf } from '@/core/texts/countOf';
import { GasRewardsService } from '@/features/loyalty/dashboard/GasRewardsService';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { TextButton } from '@/ui/controls/TextButton';
import { type CarouselCardSize, useCarouselSlideSize } from '@/ui/display/useCarouselSlideSize';
import type { IconImage } from '@/ui/icons/drawIcon';
import { GasStationGreenIcon, LabelGreenIcon, PrizeGreenIcon } from '@/ui/icons/memberCardIcons';
import { MembershipProgress } from './MembershipProgress';
import { slideFrame } from './slideFrame';
import { trackCardPress } from './trackCardPress';

interface Props {
  profile: VelmoraProfile;
  cardSize: CarouselCardSize;
}

/** The member's card: tier, next reward, rewards held and gas discount. Each opens the loyalty dashboard. */
export function MiniDashboard({ profile, cardSize }: Props) {
  const size = useCarouselSlideSize(cardSize);
  const gasRewards = useValueObservable(GasRewardsService.loadGasRewardsBalance, [profile], undefined);

  const renderRow = (
    expandedSection: DashboardSection,
    Icon: IconImage,
    [before, highlight, after]: [string, string, string],
  ) => {
    const label = before + highlight + after;
    const openSection = () => {
      trackCardPress({ action: 'velmora user card', label, contentType: 'vl profile card', itemId: label });
      NavigationService.navigate(Routes.Velmora({ expandedSection }));
    };
    return (
      <Row Icon={Icon} onButtonPress={openSection}>
        {before}
        <ScaledText style={styles.highlight}>{highlight}</ScaledText>
        {after}
      </Row>
    );
  };

  const nextReward = formatDollars(profile.spendToNextCouponReward);
  const count = profile.amountOfRedeemableCoupons;
  const rewards = countOf(count, 'Velmora Reward');
  const gasDiscount =
    gasRewards?.balance && `${formatDollars(gasRewards.balance.combinedRewardAmount)}/gallon`;
  return (
    <View style={[slideFrame, styles.card, size]}>
      <MembershipProgress
        currentTierName={profile.tierName}
        amountToNextTier={profile.amountToNextTier}
        onPress={openDashboard}
      />
      <View style={styles.rows}>
        {renderRow('offers', PrizeGreenIcon, ['', nextReward, ' to next $5 Velmo Bucks'])}
        {renderRow('velmo-bucks', LabelGreenIcon, ['You have ', rewards, ''])}
        {gasDiscount
          ? renderRow('gas-rewards', GasStationGreenIcon, ['Redeem ', gasDiscount, ' Gas Rewards'])
          : null}
      </View>
    </View>
  );
}

const formatDollars = (amount?: number) => convertCurrencyToString(amount ?? 0, DollarSignPosition.INFIX);

function openDashboard() {
  AnalyticsService.trackSelectContent({ contentType: 'velmora carousel', itemId: 'vl profile card' });
  NavigationService.navigate(Routes.Velmora({}));
}

type RowProps = { Icon: IconImage; onButtonPress: () => void; children: ReactNode };

const iconSize = scale(16);

const Row = ({ Icon, onButtonPress, children }: RowProps) => (
  <TextButton onPress={onButtonPress} style={styles.row}>
    <Icon width={iconSize} height={iconSize} />
    <ScaledText numberOfLines={2} maxFontSizeScaleFactor={1.2} style={styles.text}>
      {children}
    </ScaledText>
  </TextButton>
);

const styles = StyleSheet.create({
  card: { backgroundColor: palette.pure },
  rows: { flex: 1, marginRight: scale(8) },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: scale(32),
    marginTop: scale(8),
    paddingHorizontal: scale(8),
    borderRadius: scale(4),
    backgroundColor: palette.lightGray,
  },
  // Two lines of enlarged text just fit the row. With less, Android would cut off the tails of the last.
  text: {
    ...typography.caption,
    lineHeight: scale(14),
    flex: 1,
    marginLeft: scale(4),
    color: palette.neutralGray,
  },
  highlight: { fontWeight: FontWeight.Bold, textDecorationLine: 'underline' },
});
