import type { BundleAddon } from '@client/contract/catalog/bundleAddon';
import { useMemo, useState } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import type { OilBundleItem } from '@/core/navigation/routeParams';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { useObservable } from '@/core/streams/useObservable';
import { ToastService } from '@/core/toasts/ToastService';
import { useProductPrices } from '@/features/product/pricing/useProductPrices';
import { ProductTrays } from '@/features/productList/screen/ProductTrays';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { Loading } from '@/ui/screen/Loading';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import type { CardStock } from '../common/useStoreStock';
import { OilBundleBuilderHeader } from '../oilWizard/OilBundleBuilderHeader';
import { OilBundleBuilderService } from '../oilWizard/OilBundleBuilderService';
import { OilBundleBuilderWizard } from '../oilWizard/OilBundleBuilderWizard';
import { trackOilBundleEvent } from '../oilWizard/trackOilBundleEvent';
import { AddonCard } from './AddonCard';
import { calculateTotalPrice, isFreeGift } from './calculateTotalPrice';
import { OilBundleBuilderFooter } from './OilBundleBuilderFooter';
import { stepListProps } from './stepListProps';
import { useBundlePrice } from './useOilOffers';
import { useProductStep } from './useProductStep';

const noAddons: BundleAddon[] = [];

/** Step 5 of the oil bundle builder: choosing any number of add-ons and free gifts. */
export function SelectAddons() {
  const { addons: reviewedLines, ...choices } = useRouteParams('OilBundleBuilderAddons');
  const { oilProduct, filter } = choices;
  const bundlePrice = useBundlePrice(choices);
  const {
    data: products = noAddons,
    loading,
    error,
  } = useObservable(() => OilBundleBuilderService.loadAddOns(oilProduct.product.id, filter.product.id), [], {
    retryOnScreenFocus: false,
    onError: ToastService.showErrorToast,
  });
  const giftsFirst = useMemo(
    () => [...products].sort((a, b) => Number(isFreeGift(b)) - Number(isFreeGift(a))),
    [products],
  );
  const { getPrice, loading: isLoadingPrices } = useProductPrices(products);
  const { stock, getCardProps, trayProps } = useProductStep({
    products,
    getPrice,
    listId: 'select addons plp',
    isLoading: isLoadingPrices,
  });

  const [lines, setLines] = useSelection(reviewedLines);
  const [savedAtStoreId, setSavedAtStoreId] = useState(stock.storeId);
  // A line keeps its store when the step's store changes, so its card must go on showing that one.
  const [stockWhenAdded, setStockWhenAdded] = useState<Partial<Record<string, CardStock>>>({});

  const add = (line: OilBundleItem) => {
    setLines((before) => [...before, line]);
    setStockWhenAdded((before) => ({ ...before, [line.product.id]: stock.getCardStock(line.product) }));
  };
  const remove = ({ id }: { id: string }) => {
    trackOilBundleEvent('complete project - remove', `product sku ${id}`);
    setLines((before) => before.filter(({ product }) => product.id !== id));
  };
  const buttonLabel = lines.length > 0 ? 'Continue' : 'Skip This Step';
  const review = () => {
    trackOilBundleEvent('complete project', buttonLabel.toLowerCase());
    NavigationService.navigate(Routes.OilBundleBuilderReview({ ...choices, addons: lines }));
  };

  const renderCard = ({ item }: { item: BundleAddon }) => {
    const line = lines.find(({ product }) => product.id === item.id);
    return (
      <AddonCard
        {...getCardProps(item)}
        {...(line && stockWhenAdded[item.id])}
        line={line}
        waitsForStorePrompt={savedAtStoreId !== stock.storeId}
        onAdd={add}
        onItemSaved={() => setSavedAtStoreId(stock.storeId)}
        onRemove={remove}
      />
    );
  };

  return (
    <ScreenLayout
      header={<OilBundleBuilderHeader />}
      footer={
        <OilBundleBuilderFooter
          orderTotalLabel="Bundle Total"
          orderTotal={calculateTotalPrice(lines, bundlePrice, getPrice)}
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
              error,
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
