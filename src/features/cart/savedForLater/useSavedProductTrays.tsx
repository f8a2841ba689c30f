import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { useCallback, useMemo, useState } from 'react';
import type { ProductPriceAsyncState } from '@/core/catalog/ProductPriceAsyncState';
import type { FitmentVehicle } from '@/core/navigation/routeParams';
import { SimpleFulfillmentTray } from '@/features/fulfillment/addToCart/SimpleFulfillmentTray';
import { ProductDetailsTray } from '@/features/product/details/ProductDetailsTray';
import type { DailyPromotion } from '@/features/product/pricing/ProductPromotionService';
import type { ProductPromotion } from '@/features/product/pricing/useProductPrices';
import { ProductPromotionDetailsTray } from '@/features/product/promotions/ProductPromotionDetailsTray';
import { useReopenModalOnRefocus } from '@/features/product/promotions/useReopenModalOnRefocus';

type Product = ProductWithOldPrice;
type Tray = 'Fulfillment' | 'Product Details' | 'Promo';

interface Inputs {
  storeId?: string;
  onStoreChange: (storeId: string | undefined) => void;
  vehicle?: FitmentVehicle;
  getPrice: (productId: string) => ProductPriceAsyncState;
  dailyPromotion?: DailyPromotion;
  productPromotion?: ProductPromotion;
}

/** The three trays of the saved-for-later screen, and the card handlers that open them. */
export function useSavedProductTrays({
  storeId,
  onStoreChange,
  vehicle,
  getPrice,
  dailyPromotion,
  productPromotion,
}: Inputs) {
  const [openTray, setOpenTray] = useState<Tray>();
  const [trayProduct, setTrayProduct] = useState<Product>();
  const [promoProduct, setPromoProduct] = useState<Product>();
  const { allowReopen } = useReopenModalOnRefocus(useCallback(() => setOpenTray('Promo'), []));
  const fulfillmentOption = useMemo(() => ({ mode: FulfillmentMode.StorePickup, storeId }), [storeId]);

  const opener = (tray: Tray) => (product: Product) => {
    (tray === 'Promo' ? setPromoProduct : setTrayProduct)(product);
    setOpenTray(tray);
  };
  const hideTray = () => setOpenTray(undefined);
  const onTrayHide = () => setTrayProduct(undefined);

  return {
    openers: {
      openTray: opener('Fulfillment'),
      onSelect: opener('Fulfillment'),
      openProductDetails: opener('Product Details'),
      showPromoDetailsModal: opener('Promo'),
    },
    trays: (
      <>
        {trayProduct && (
          <>
            <SimpleFulfillmentTray
              isVisible={openTray === 'Fulfillment'}
              hideTray={hideTray}
              onTrayHide={onTrayHide}
              item={trayProduct}
              fulfillmentOption={fulfillmentOption}
              onFulfillmentOptionChange={(option) => onStoreChange(option.storeId)}
            />
            <ProductDetailsTray
              isVisible={openTray === 'Product Details'}
              hideTray={hideTray}
              onTrayHide={onTrayHide}
              item={trayProduct}
              getPrice={getPrice}
              fitmentVehicle={vehicle}
            />
          </>
        )}
        {promoProduct && dailyPromotion && productPromotion?.status === 'ok' && (
          <ProductPromotionDetailsTray
            key={promoProduct.id}
            isVisible={openTray === 'Promo'}
            hideTray={hideTray}
            onNavigationOut={allowReopen}
            product={promoProduct}
            price={getPrice(promoProduct.id)}
            activePromotion={dailyPromotion}
            productPromotion={productPromotion}
          />
        )}
      </>
    ),
  };
}
