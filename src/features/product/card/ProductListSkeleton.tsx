import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { palette } from '@/ui/base/palette';
import { scale, shadow } from '@/ui/base/scale';
import { SkeletonAnimation } from '@/ui/screen/SkeletonAnimation';
import { ProductCardSkeleton } from './ProductCardSkeleton';

/** What a product list shows until its first page arrives. */
export const ProductListSkeleton = memo(function ProductListSkeleton() {
  return (
    <View accessible role="progressbar" accessibilityLabel="Loading products" style={styles.list}>
      <PillSkeleton />
      <ProductCardSkeleton />
      <ProductCardSkeleton />
    </View>
  );
});

const PillSkeleton = () => <SkeletonAnimation layout={[styles.pillText]} containerStyle={styles.pill} />;

const styles = StyleSheet.create({
  list: { flex: 1, overflow: 'hidden' },
  pill: {
    alignItems: 'center',
    justifyContent: 'center',
    width: scale(80),
    height: scale(32),
    marginHorizontal: scale(16),
    marginVertical: scale(8),
    borderRadius: scale(4),
    backgroundColor: palette.pure,
    ...shadow,
  },
  pillText: { width: scale(54), height: scale(18) },
});
