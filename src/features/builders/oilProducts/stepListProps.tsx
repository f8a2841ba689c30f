import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { ProductListEmpty } from '@/features/productList/results/ProductListEmpty';
import { scale } from '@/ui/base/scale';
import { OilBundleStepTitle } from '../oilWizard/OilBundleStepTitle';

interface StepList {
  title: string;
  belowTitle?: ReactNode;
  emptyMessage: string;
}

/** The props of a step's list of cards. The title scrolls with them: on a small phone it would leave them little room. */
export const stepListProps = ({ title, belowTitle, emptyMessage }: StepList) => ({
  ListHeaderComponent: (
    <>
      <OilBundleStepTitle title={title} />
      {belowTitle}
    </>
  ),
  ListEmptyComponent: <ProductListEmpty message={emptyMessage} />,
  // A card is about half a screen tall.
  initialNumToRender: 4,
  maxToRenderPerBatch: 4,
  contentContainerStyle: styles.list,
});

const styles = StyleSheet.create({ list: { paddingBottom: scale(16) } });
