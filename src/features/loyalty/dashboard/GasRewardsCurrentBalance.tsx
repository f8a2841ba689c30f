import type { GasRewardsBalance, GasRewardsPromotion } from '@client/contract/customer/loyalty';
import dayjs from 'dayjs';
import { StyleSheet, type TextStyle, View } from 'react-native';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { scaleFont } from '@/ui/base/scaleFont';
import { typography } from '@/ui/base/typography';
import { Divider } from '@/ui/display/Divider';
import { Price } from '@/ui/display/Price';

/** A member's discount per gallon, and the promotions that make it up. */
export const GasRewardsCurrentBalance = ({ balance }: { balance: GasRewardsBalance }) => (
  <View>
    <GasRewardsAmount amount={balance.combinedRewardAmount} amountStyle={styles.total} />
    <ScaledText style={styles.limit}>Save on your next fill-up, up to 20 gallons.</ScaledText>
    {balance.promotions.map((promotion, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: promotions have no id, and two may be alike
      <GasRewardsPromotionTerms key={index} promotion={promotion} />
    ))}
  </View>
);

const GasRewardsAmount = ({ amount, amountStyle }: { amount: number; amountStyle: TextStyle }) => (
  <View accessible style={styles.amount}>
    <Price price={amount} style={amountStyle} maxFontSizeScaleFactor={1.25} />
    <ScaledText style={typography.smallBold}>/gal</ScaledText>
  </View>
);

const GasRewardsPromotionTerms = ({ promotion }: { promotion: GasRewardsPromotion }) => (
  <>
    <Divider />
    <View style={styles.promotion}>
      <GasRewardsAmount amount={promotion.rewardAmount} amountStyle={styles.part} />
      <View accessible style={styles.expiry}>
        <ScaledText style={styles.expiryLabel}>Expiration:</ScaledText>
        <ScaledText style={typography.smallDemi}>{dayjs(promotion.expires).format('MMM D, YYYY')}</ScaledText>
      </View>
    </View>
  </>
);

const styles = StyleSheet.create({
  amount: { flexDirection: 'row', alignItems: 'baseline' },
  total: { fontSize: scaleFont(48), lineHeight: scale(58) },
  part: { fontSize: scaleFont(28), lineHeight: scale(40) },
  limit: { ...typography.small, marginBottom: scale(16) },
  promotion: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingVertical: scale(8),
  },
  expiry: { minWidth: scale(100) },
  expiryLabel: { ...typography.caption, color: palette.mediumVoid },
});
