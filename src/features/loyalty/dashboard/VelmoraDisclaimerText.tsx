import type { GasRewardsConfig } from '@client/contract/customer/loyalty';
import { StyleSheet, View } from 'react-native';
import { convertCurrencyToString, DollarSignPosition } from '@/core/texts/convertCurrencyToString';
import { FontWeight } from '@/ui/base/fontFaces';
import { Link } from '@/ui/base/Link';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Icon } from '@/ui/controls/Icon';
import { GasStationIcon } from '@/ui/icons/rewardIcons';
import { EARNED_COUPON_VALUE, GAS_REWARDS_DETAILS_URL, POINTS_TO_EARN_COUPON } from './velmoraUtils';

/** The rule by which points earn rewards. */
export const VelmoraDisclaimerText = ({ config }: { config?: GasRewardsConfig }) => (
  <View style={styles.row}>
    <Icon Image={GasStationIcon} imageSize={scale(16)} />
    <ScaledText style={styles.text}>
      {'Earn\u00a0'}
      <ScaledText style={styles.medium}>
        {`$${config?.velmoBucksAmount ?? EARNED_COUPON_VALUE} Velmo Bucks`}
        {config && (
          <>
            {` & ${convertCurrencyToString(config.rewardAmount, DollarSignPosition.INFIX)}/gal `}
            <Link href={GAS_REWARDS_DETAILS_URL} underlined style={styles.medium}>
              Gas Rewards
            </Link>
          </>
        )}
      </ScaledText>
      {'\u00a0every\u00a0'}
      <ScaledText
        style={styles.medium}
      >{`${config?.pointsEarned ?? POINTS_TO_EARN_COUPON} points`}</ScaledText>
    </ScaledText>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: scale(8), marginTop: scale(8) },
  text: { ...typography.caption, flex: 1, fontWeight: FontWeight.Book },
  medium: { fontWeight: FontWeight.Medium },
});
