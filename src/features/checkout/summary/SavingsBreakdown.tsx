import type { PromoCode } from '@client/contract/commerce/cart';
import { StyleSheet, View } from 'react-native';
import { PrivacyWrapper } from '@/ui/base/PrivacyWrapper';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { BulletRow } from '@/ui/display/BulletRow';
import { PriceRow, type PriceRowLook } from './PriceRow';

interface DiscountedProduct {
  manufacturerName?: string;
  productName?: string;
  promoCodes?: readonly Pick<PromoCode, 'code'>[];
}

export interface Savings {
  discountedProducts?: readonly DiscountedProduct[];
  allAddedPromoCodes?: readonly PromoCode[];
  /** The promotions for items that are bought together. */
  orderItemsLevelPromos?: readonly PromoCode[];
  appliedVelmoraPromoCode?: { amount?: number };
}

const sumOf = (promos: readonly PromoCode[]) => promos.reduce((sum, { amount }) => sum + (amount ?? 0), 0);
const nameOf = ({ manufacturerName, productName }: DiscountedProduct) =>
  [manufacturerName, productName].filter(Boolean).join(' ');

/** Where an order's savings come from. A placed order no longer knows its promotions, and lists the products instead. */
export function SavingsBreakdown({
  discountedProducts = [],
  allAddedPromoCodes,
  orderItemsLevelPromos,
  appliedVelmoraPromoCode,
  look,
}: Savings & { look: PriceRowLook }) {
  const activeCodes = allAddedPromoCodes?.filter(({ active }) => active) ?? [];
  const bundles = orderItemsLevelPromos ?? [];
  const bundledProducts = discountedProducts.filter(({ promoCodes }) =>
    promoCodes?.some(({ code }) => bundles.some((bundle) => bundle.code === code)),
  );
  return (
    <>
      {activeCodes.length > 0 && (
        <>
          <PriceRow {...look} label="Promotional Discounts" value={sumOf(activeCodes)} />
          <PrivacyWrapper privacy="mask">
            <Bullets lines={activeCodes.map(({ code, name }) => `${code} - ${name}`)} />
          </PrivacyWrapper>
        </>
      )}
      {appliedVelmoraPromoCode && (
        <PriceRow {...look} label="Velmora Reward" value={appliedVelmoraPromoCode.amount} />
      )}
      {bundles.length > 0 && (
        <>
          <PriceRow {...look} label="Bundled Items Discount" value={sumOf(bundles)} />
          <Bullets lines={bundledProducts.map(nameOf)} />
        </>
      )}
      {!allAddedPromoCodes && !orderItemsLevelPromos && <Bullets lines={discountedProducts.map(nameOf)} />}
    </>
  );
}

function Bullets({ lines }: { lines: string[] }) {
  return lines.map((line, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: a product can be listed twice, and the lines hold no state
    <View key={index} accessible>
      <BulletRow style={styles.bulletRow} bulletStyle={styles.bullet}>
        <ScaledText style={styles.text}>{line}</ScaledText>
      </BulletRow>
    </View>
  ));
}

const gray = { ...typography.caption, color: palette.mediumVoid };

const styles = StyleSheet.create({
  bulletRow: { gap: scale(6), paddingLeft: scale(8), paddingBottom: scale(4) },
  bullet: gray,
  text: { ...gray, flex: 1 },
});
