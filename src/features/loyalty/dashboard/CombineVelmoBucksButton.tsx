import type { VelmoraPromoCode } from '@client/contract/commerce/cart';
import type {
  VelmoraCombineCouponsConfig,
  VelmoraCoupon,
  VelmoraProfile,
} from '@client/contract/customer/loyalty';
import { StyleSheet } from 'react-native';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Icon } from '@/ui/controls/Icon';
import { Touchable } from '@/ui/controls/Touchable';
import { Divider } from '@/ui/display/Divider';
import { GrayChevronRightIcon } from '@/ui/icons/commonIcons';
import { getActiveCoupons } from '../rewards/velmoraCouponUtils';
import { trackVelmoraCard } from './trackVelmoraCard';

interface Props {
  velmoraProfile: VelmoraProfile;
  coupons: VelmoraCoupon[];
  appliedVelmoraPromoCode: VelmoraPromoCode | undefined;
  combineCouponsConfig: VelmoraCombineCouponsConfig;
}

/** The row that opens the combine board, for the tiers that may combine rewards. */
export function CombineVelmoBucksButton({
  velmoraProfile,
  coupons,
  appliedVelmoraPromoCode,
  combineCouponsConfig,
}: Props) {
  const { tiers } = combineCouponsConfig;
  const isEnabled = tiers.some((tier) => tier.toLowerCase() === velmoraProfile.tierName.toLowerCase());
  const restriction = tiers.length < 3 ? ` (${tiers.join(' & ')} Only)` : '';

  const openBoard = () => {
    trackVelmoraCard('combine velmo bucks');
    const unused = getActiveCoupons(coupons).filter(({ code }) => code !== appliedVelmoraPromoCode?.code);
    NavigationService.navigate(Routes.VelmoraCombineBoard({ coupons: unused, combineCouponsConfig }));
  };

  return (
    <>
      <Touchable disabled={!isEnabled} onPress={openBoard} style={styles.row}>
        <ScaledText
          style={[styles.label, !isEnabled && styles.disabled]}
        >{`Combine Velmo Bucks${restriction}`}</ScaledText>
        {isEnabled && (
          <Icon Image={GrayChevronRightIcon} imageHeight={scale(18)} color={palette.orvaneVoid} />
        )}
      </Touchable>
      <Divider />
    </>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingVertical: scale(16),
    paddingLeft: scale(24),
    paddingRight: scale(21),
  },
  label: { ...typography.bodyDemi, maxWidth: scale(300) },
  disabled: { color: palette.lightVoid },
});
