import { useCallback, useMemo, useState } from 'react';
import { of } from 'rxjs';
import type { BundleItem, RouteParams } from '@/core/navigation/routeParams';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { trackAddToBundle, trackDeleteFromBundle } from './bundleAnalytics';
import { SelfServedBundleBuilderStepStyles as frames } from './SelfServedBundleBuilderStepStyles';
import { type BundleStep, saveItemToBundleStep } from './selfServedBundleBuilderRules';
import { useBundle } from './useBundle';

const noItems: readonly BundleItem[] = [];

/** The bundle as the shopper edits it on a step, with the handlers for the list and its pickers. */
export function useStepChoices(
  { bundle: passed, bundleStepIndex, bundleConfig }: RouteParams['SelfServedBundleBuilderStep'],
  { stepTitle, multipleSelect }: BundleStep,
  isOnlyStep: boolean,
) {
  const { builderTitle } = bundleConfig;
  const [bundle, setBundle] = useBundle(passed);
  const items = bundle[bundleStepIndex] ?? noItems;
  const isChosen = useCallback((id: string) => items.some(({ product }) => product.id === id), [items]);

  const saveItem = useStableCallback((item: BundleItem) => {
    // A single choice isn't stored here: it goes straight to the overview once the card has finished.
    if (multipleSelect) setBundle((latest) => saveItemToBundleStep(latest, item, bundleStepIndex));
    else if (stepTitle) trackAddToBundle(builderTitle, item.product.id, stepTitle);
    return of(undefined);
  });

  const onQuantityChange = useStableCallback((item: BundleItem) => {
    const { id } = item.product;
    const place = isOnlyStep ? 'screen' : stepTitle;
    if (place && item.quantity === 0) trackDeleteFromBundle(builderTitle, id, place);
    else if (place && !isChosen(id)) trackAddToBundle(builderTitle, id, place);
    saveItem(item);
  });

  const [shortIds, setShortIds] = useState<readonly string[]>([]);
  const onStockChange = useCallback(
    (productId: string, isShort: boolean) =>
      setShortIds((ids) => {
        if (ids.includes(productId) === isShort) return ids;
        return isShort ? [...ids, productId] : ids.filter((id) => id !== productId);
      }),
    [],
  );

  const getProductStyles = useCallback(
    ({ id }: { id: string }) =>
      isChosen(id) && (shortIds.includes(id) ? frames.quantityUnavailable : frames.selected),
    [isChosen, shortIds],
  );
  const choices = useMemo(() => ({ items, onQuantityChange, onStockChange }), [items, onStockChange]);

  return { bundle, items, choices, saveItem, getProductStyles, isStockShort: shortIds.some(isChosen) };
}
