import type { BasicProductInfoWithOldPrice } from '@client/contract/catalog/product';
import { useMemo } from 'react';
import { StyleSheet } from 'react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import type { FitmentVehicle } from '@/core/navigation/routeParams';
import { ownSize } from '@/ui/base/ownSize';
import { scale } from '@/ui/base/scale';
import { ActionButton } from '@/ui/controls/ActionButton';
import { LoadingIndicator } from '@/ui/screen/LoadingIndicator';
import { describeProduct } from '../common/describeProduct';
import type { ACESFitmentState } from '../fitment/useACESFitment';
import { useProductPrices } from '../pricing/useProductPrices';
import { ProductsCarousel } from '../recommendations/ProductsCarousel';
import { openAlternativeProducts } from './openAlternativeProducts';
import { carouselSpacing } from './SectionDivider';
import { useBasicProductInfo } from './useBasicProductInfo';

const CARD_LIMIT = 10;

interface Props {
  fitmentVehicle: FitmentVehicle;
  ACESFitment?: ACESFitmentState;
}

/** Other products of the same kind that fit the vehicle, whether or not this one does. */
export function ExactFitProducts({ fitmentVehicle, ACESFitment }: Props) {
  if (ACESFitment?.loading) return <LoadingIndicator visible style={styles.spinner} />;
  const alternatives = ACESFitment?.item?.alternatives;
  if (!alternatives?.length) return null;
  return <ExactFitProductsList productIds={alternatives} fitmentVehicle={fitmentVehicle} />;
}

function ExactFitProductsList({
  productIds,
  fitmentVehicle,
}: {
  productIds: string[];
  fitmentVehicle: FitmentVehicle;
}) {
  const { products, isLoadingProducts } = useBasicProductInfo(productIds);
  const cards = useMemo(() => products?.slice(0, CARD_LIMIT), [products]);
  const { getPrice } = useProductPrices(cards);
  if (isLoadingProducts) return <LoadingIndicator visible style={styles.spinner} />;
  if (!cards?.length) return null;

  const trackSelectItem = (product: BasicProductInfoWithOldPrice, listId: string) =>
    AnalyticsService.trackSelectItem({
      listName: 'products carousel',
      listId,
      ...describeProduct(product, getPrice),
    });

  return (
    <ProductsCarousel
      title="More Exact Fit Products"
      items={cards}
      withDivider
      containerStyle={carouselSpacing}
      showFitment
      fitmentVehicle={fitmentVehicle}
      getPrice={getPrice}
      trackSelectItem={trackSelectItem}
      footer={
        productIds.length > CARD_LIMIT && (
          <ActionButton
            color="secondary"
            fullWidth
            onPress={() => openAlternativeProducts(productIds, fitmentVehicle)}
            containerStyle={styles.seeAll}
          >
            See All Products
          </ActionButton>
        )
      }
    />
  );
}

const styles = StyleSheet.create({
  spinner: { ...ownSize, marginVertical: scale(24) },
  seeAll: { marginTop: scale(12), marginHorizontal: scale(16) },
});
