import type { BundleAddon } from '@client/contract/catalog/bundleAddon';
import { useMemo, useState } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import type { OilBundleItem } from '@/core/navigation/routeParams';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { actions as cartActions } from '@/core/store/cart';
import { useActions } from '@/core/store/useActions';
import { useObservable } from '@/core/streams/useObservable';
import { useProductPrices } from '@/features/product/pricing/useProductPrices';
import { ProductTrays } from '@/features/productList/screen/ProductTrays';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { Loading } from '@/ui/screen/Loading';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { useLeaveOnError } from '../common/useLeaveOnError';
import { OilBundleBuilderHeader } from '../oilWizard/OilBundleBuilderHeader';
import { OilBundleBuilderService } from '../oilWizard/OilBundleBuilderService';
import { OilBundleBuilderWizard } from '../oilWizard/OilBundleBuilderWizard';
import { trackOilBundleEvent } from '../oilWizard/trackOilBundleEvent';
import { AddonCard } from './AddonCard';
import { calculateTotalPrice, isFreeGift } from './calculateTotalPrice';
import { OilBundleBuilderFooter } from './OilBundleBuilderFooter';
import { stepListProps } from './stepListProps';
import { useProductStep } from './useProductStep';

const actions = { setSaveStatus: cartActions.setSaveStatus };
const noAddons: BundleAddon[] = [];

/** Step 5 of the oil bundle builder: choosing any number of add-ons and free gifts. */
export function SelectAddons() {
  const { addons: reviewedLines, ...choices } = useRouteParams('OilBundleBuilderAddons');
  const { oilBundle, oilProduct, filter } = choices;
  const {
    data: products = noAddons,
    loading,
    error,
  } = useObservable(() => OilBundleBuilderService.loadAddOns(oilProduct.product.id, filter.product.id), [], {
    retryOnScreenFocus: false,
  });
  useLeaveOnError(
    error,
    'There was an error loading the add-ons. Please try again.',
    'OilBundleBuilderSelectVehicle',
  );
  const giftsFirst = useMemo(
    () => [...products].sort((a, b) => Number(isFreeGift(b)) - Number(isFreeGift(a))),
    [products],
  );
  const { getPrice, loading: isLoadingPrices } = useProductPrices(products);
  const { getCardProps, trayProps } = useProductStep({
    products,
    getPrice,
    listId: 'select addons plp',
    isLoading: isLoadingPrices,
  });

  const [lines, setLines] = useSelection(reviewedLines);
  const { storeId } = trayProps;
  const [savedAtStoreId, setSavedAtStoreId] = useState(storeId);
  const { setSaveStatus } = useActions(actions);

  const remove = ({ id }: { id: string }) => {
    trackOilBundleEvent('complete project - remove', `product sku ${id}`);
    setLines((before) => before.filter(({ product }) => product.id !== id));
    // Or the card would go on saying "Added" for a moment, and couldn't be pressed.
    setSaveStatus({ productId: id, status: undefined });
  };
  const buttonLabel = lines.length > 0 ? 'Continue' : 'Skip This Step';
  const review = () => {
    trackOilBundleEvent('complete project', buttonLabel.toLowerCase());
    NavigationService.navigate(Routes.OilBundleBuilderReview({ ...choices, addons: lines }));
  };

  const renderCard = ({ item }: { item: BundleAddon }) => (
    <AddonCard
      {...getCardProps(item)}
      line={lines.find(({ product }) => product.id === item.id)}
      waitsForStorePrompt={savedAtStoreId !== storeId}
      onAdd={(line) => setLines((before) => [...before, line])}
      onItemSaved={() => setSavedAtStoreId(storeId)}
      onRemove={remove}
    />
  );

  return (
    <ScreenLayout
      header={<OilBundleBuilderHeader />}
      footer={
        <OilBundleBuilderFooter
          orderTotalLabel="Bundle Total"
          orderTotal={calculateTotalPrice(lines, oilBundle.price, getPrice)}
          isLoadingTotalPrice={isLoadingPrices}
          shouldDisplayButton
          buttonLabel={buttonLabel}
          buttonStyle={lines.length === 0 && styles.skip}
          onButtonPress={review}
        />
      }
      popup={<ProductTrays {...trayProps} />}
    >
      <OilBundleBuilderWizard steps={5} currentStep={5} {...choices}>
        <Loading isLoading={loading}>
          <FlatList
            {...stepListProps({
              title: 'Complete The Project',
              emptyMessage: 'Sorry, no additional products are available at this time.',
            })}
            data={giftsFirst}
            keyExtractor={({ id }, index) => `${id} ${index}`}
            renderItem={renderCard}
          />
        </Loading>
      </OilBundleBuilderWizard>
    </ScreenLayout>
  );
}

/** The chosen lines. The review can remove some, so each list that it returns replaces them. */
function useSelection(reviewedLines: OilBundleItem[] | undefined) {
  const [lines, setLines] = useState(reviewedLines ?? []);
  const [lastReviewed, setLastReviewed] = useState(reviewedLines);
  if (reviewedLines !== lastReviewed) {
    setLastReviewed(reviewedLines);
    if (reviewedLines) setLines(reviewedLines);
  }
  return [lines, setLines] as const;
}

const styles = StyleSheet.create({
  skip: { borderWidth: scale(2), borderColor: palette.orvaneYellow, backgroundColor: palette.transparent },
});
