import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import type { ReactElement, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ProductCardSkeleton } from '@/features/product/card/ProductCardSkeleton';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Icon } from '@/ui/controls/Icon';
import { List } from '@/ui/display/List';
import { BookmarkOutlineIcon } from '@/ui/icons/shopIcons';
import { BackButton } from '@/ui/screen/BackButton';
import { BaseHeaderLayout } from '@/ui/screen/BaseHeaderLayout';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { SkeletonLoading } from '@/ui/screen/SkeletonLoading';
import { Spacer } from '@/ui/screen/Spacer';

interface Props {
  /** Counts the entries, even those whose product is not shown. */
  savedCount: number;
  isLoading: boolean;
  products: readonly ProductWithOldPrice[];
  renderProduct: (product: ProductWithOldPrice) => ReactElement;
  trays: ReactNode;
}

const getKey = ({ id }: ProductWithOldPrice) => id;

/** The frame of the saved-for-later screen, with its loading and empty states. */
export function SavedForLaterLayout({ savedCount, isLoading, products, renderProduct, trays }: Props) {
  const isKnown = savedCount > 0 || !isLoading;
  return (
    <ScreenLayout header={<Header savedCount={isKnown ? savedCount : undefined} />} popup={trays}>
      <SkeletonLoading isLoading={isLoading} skeleton={<Skeleton />}>
        {products.length > 0 ? (
          <List
            data={products}
            keyExtractor={getKey}
            renderItem={({ item }) => renderProduct(item)}
            contentContainerStyle={styles.list}
          />
        ) : (
          <View style={styles.empty}>
            <Icon Image={BookmarkOutlineIcon} imageSize={scale(48)} />
            <ScaledText style={styles.emptyText}>No Saved for Later Items</ScaledText>
          </View>
        )}
      </SkeletonLoading>
    </ScreenLayout>
  );
}

const Header = ({ savedCount }: { savedCount: number | undefined }) => (
  <BaseHeaderLayout>
    <BackButton />
    <ScaledText
      accessibilityRole="header"
      aria-level={1}
      numberOfLines={1}
      maxFontSizeScaleFactor={1.2}
      style={styles.title}
    >
      {'Saved for Later '}
      <ScaledText maxFontSizeScaleFactor={1.2} style={[styles.count, savedCount === 0 && styles.noCount]}>
        {savedCount !== undefined && `(${savedCount || 'Empty'})`}
      </ScaledText>
    </ScaledText>
    <Spacer />
  </BaseHeaderLayout>
);

const Skeleton = () => (
  <View style={[styles.list, styles.skeleton]}>
    <ProductCardSkeleton />
    <ProductCardSkeleton />
  </View>
);

const styles = StyleSheet.create({
  title: { ...typography.bodyDemi, flex: 1, textAlign: 'center' },
  count: { fontWeight: FontWeight.Bold },
  noCount: { color: palette.lighterVoid },
  list: { paddingVertical: scale(12) },
  skeleton: { flex: 1, overflow: 'hidden' },
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: scale(16), padding: scale(24) },
  emptyText: { ...typography.bodyBold, textAlign: 'center' },
});
