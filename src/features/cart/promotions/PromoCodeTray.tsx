import type { PromoCode } from '@client/contract/commerce/cart';
import { ScrollView, StyleSheet } from 'react-native';
import { defaultErrorMessage } from '@/core/texts/extractErrorMessage';
import { useDailyUserPromotions } from '@/features/product/promotions/useDailyUserPromotion';
import { ErrorPlaceholder } from '@/ui/base/ErrorPlaceholder';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { BottomRegularTray } from '@/ui/modals/BottomRegularTray';
import { PromoCodeTrayItem, PromoCodeTrayItemSkeleton } from './PromoCodeTrayItem';

interface Props {
  isVisible: boolean;
  hideTray: () => void;
  /** The codes that are on the order. */
  promoCodes: readonly PromoCode[];
  applyPromoCode: (code: string) => void;
  removePromoCode: (code: string) => void;
}

/** The day's offer codes, to apply or remove with one press. */
export function PromoCodeTray({ isVisible, hideTray, promoCodes, applyPromoCode, removePromoCode }: Props) {
  const { data, loading, error } = useDailyUserPromotions();
  const offers = Object.values(data ?? {}).flatMap((offer) => (offer?.promoCode ? [offer] : []));
  const isApplied = (offerCode: string) => promoCodes.some(({ code }) => code === offerCode);
  const toggle = (code: string) => {
    // The second tap of a double tap lands while the tray leaves.
    if (!isVisible) return;
    (isApplied(code) ? removePromoCode : applyPromoCode)(code);
    hideTray();
  };
  return (
    <BottomRegularTray
      isVisible={isVisible}
      hideTray={hideTray}
      title="Offer Codes"
      headerStyle={styles.header}
      contentStyle={styles.content}
    >
      <ScrollView contentContainerStyle={styles.list}>
        {error && <ErrorPlaceholder errorMessage={defaultErrorMessage} style={styles.error} />}
        {loading && <PromoCodeTrayItemSkeleton />}
        {offers.map((offer) => (
          <PromoCodeTrayItem
            key={offer.promoCode}
            dailyPromotion={offer}
            actionText={isApplied(offer.promoCode) ? 'Remove' : 'Apply'}
            onLinkButtonPress={toggle}
          />
        ))}
      </ScrollView>
    </BottomRegularTray>
  );
}

const styles = StyleSheet.create({
  header: { backgroundColor: palette.lightGray },
  content: { paddingHorizontal: 0 },
  list: { gap: scale(12), paddingTop: scale(16), paddingBottom: scale(32) },
  error: { marginTop: 0, marginHorizontal: scale(16) },
});
