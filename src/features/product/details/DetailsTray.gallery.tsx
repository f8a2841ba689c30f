import { useMemo, useState } from 'react';
import { ActionButton } from '@/ui/controls/ActionButton';
import { Shelf } from '@/ui/gallery/Shelf';
import { useProduct } from '../common/useProduct';
import { useProductPrices } from '../pricing/useProductPrices';
import { ProductDetailsTray } from './ProductDetailsTray';

/** The sandbox's battery KGD-35. */
const batteryId = '64744595';

export function DetailsTray() {
  return (
    <Shelf title="ProductDetailsTray">
      <Opener label="On sale, with a core charge" productId={batteryId} />
      <Opener label="Included in a bundle" productId={batteryId} isIncluded />
      <Opener label="Unknown product" productId="0" />
    </Shelf>
  );
}

function Opener({
  label,
  productId,
  isIncluded,
}: {
  label: string;
  productId: string;
  isIncluded?: boolean;
}) {
  const [isVisible, setIsVisible] = useState(false);
  const { data: product, loading } = useProduct(productId);
  const { getPrice } = useProductPrices(useMemo(() => product && [product], [product]));
  return (
    <>
      <ActionButton color="diminished" onPress={() => setIsVisible(true)}>
        {label}
      </ActionButton>
      <ProductDetailsTray
        isVisible={isVisible}
        hideTray={() => setIsVisible(false)}
        item={product}
        loading={loading}
        getPrice={getPrice}
        isIncludedInBundlePrice={isIncluded}
      />
    </>
  );
}
