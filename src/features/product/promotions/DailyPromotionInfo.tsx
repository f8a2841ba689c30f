import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import { memo, useState } from 'react';
import type { ProductPriceAsyncState } from '@/core/catalog/ProductPriceAsyncState';
import type { ProductPromotion } from '../pricing/useProductPrices';
import { ProductPromotionDetailsTray } from './ProductPromotionDetailsTray';
import { ProductPromotionTeaser } from './ProductPromotionTeaser';
import { useDailyUserPromotion } from './useDailyUserPromotion';
import { useReopenModalOnRefocus } from './useReopenModalOnRefocus';

interface Props {
  product: ProductWithOldPrice;
  price: ProductPriceAsyncState;
  productPromotion?: ProductPromotion;
}

/** The teaser of the daily promotion and the tray that it opens, if the promotion applies to the product. */
export const DailyPromotionInfo = memo(function DailyPromotionInfo({
  product,
  price,
  productPromotion,
}: Props) {
  const { data: promotion } = useDailyUserPromotion();
  const [trayVisible, setTrayVisible] = useState(false);
  const showTray = () => setTrayVisible(true);
  const { allowReopen } = useReopenModalOnRefocus(showTray);
  if (!promotion || productPromotion?.status !== 'ok') return null;
  return (
    <>
      <ProductPromotionTeaser
        promoTitle={promotion.promoTitle}
        promoCode={promotion.promoCode}
        productPricingDiscount={price.item?.promotion}
        productPromotion={productPromotion}
        showPromoDetailsModal={showTray}
      />
      <ProductPromotionDetailsTray
        isVisible={trayVisible}
        hideTray={() => setTrayVisible(false)}
        onNavigationOut={allowReopen}
        product={product}
        price={price}
        activePromotion={promotion}
        productPromotion={productPromotion}
      />
    </>
  );
});
