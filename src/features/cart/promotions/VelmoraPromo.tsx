import type { VelmoraPromoCode } from '@client/contract/commerce/cart';
import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSelector } from 'react-redux';
import { useIsRegistered } from '@/core/api/useUserProfile';
import { getVelmoraProfile } from '@/core/store/velmora';
import type { UpdateGate } from '@/features/fulfillment/common/UpdateGate';
import { scale } from '@/ui/base/scale';
import { trackCartEvent } from '../common/cartAnalytics';
import { cartCardFrame } from '../items/cartCardFrame';
import { cancelPromotion } from './cancelPromotion';
import { PromoCodeCard } from './PromoCodeCard';
import { VelmoraPromoSection } from './VelmoraPromoSection';

interface Props {
  /** The reward that is on the order. */
  velmoraPromoCode?: VelmoraPromoCode;
  onUpdateInitiated: UpdateGate;
  style?: StyleProp<ViewStyle>;
}

/** The loyalty programme's card in the cart. */
export const VelmoraPromo = memo(function VelmoraPromo({
  velmoraPromoCode,
  onUpdateInitiated,
  style,
}: Props) {
  const isLogged = useIsRegistered();
  const velmoraProfile = useSelector(getVelmoraProfile);
  const hasRow = !isLogged || !!velmoraProfile;
  if (!hasRow && !velmoraPromoCode) return null;

  const remove = ({ couponType }: VelmoraPromoCode) =>
    onUpdateInitiated(() => {
      trackCartEvent('velmora reward', 'remove');
      cancelPromotion(couponType);
    });
  return (
    <View style={[styles.card, style]}>
      <VelmoraPromoSection
        isLogged={isLogged}
        velmoraProfile={velmoraProfile}
        velmoraPromoCode={velmoraPromoCode}
        onUpdateInitiated={onUpdateInitiated}
      />
      {velmoraPromoCode && (
        <PromoCodeCard
          promoCode={velmoraPromoCode}
          onRemovePromoCode={() => remove(velmoraPromoCode)}
          style={!hasRow && styles.alone}
        />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  card: { ...cartCardFrame, marginTop: scale(12), padding: scale(12) },
  alone: { marginTop: 0 },
});
