import type { ProductCategory } from '@client/contract/catalog/category';
import type { ReactElement } from 'react';
import { ScrollView, type ScrollViewProps, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { CustomCollapsible } from '@/ui/display/CustomCollapsible';
import { LeafProductCategory } from './LeafProductCategory';

interface Props extends Pick<ScrollViewProps, 'onScroll' | 'style' | 'accessibilityLabel'> {
  categories?: ProductCategory[];
  /** A section that opens under `titleComponent`, in place of a scrolling list. */
  collapsible?: boolean;
  titleComponent?: ReactElement;
  contentStyle?: StyleProp<ViewStyle>;
}

/** One level of the category tree. Its groups are collapsed lists of their own. */
export function ProductCategoryList({
  categories,
  collapsible = false,
  titleComponent,
  contentStyle,
  ...rest
}: Props) {
  if (!categories?.length) return null;
  const rows = categories.map((category, index) =>
    category.categories ? (
      <ProductCategoryList
        key={category.id}
        collapsible
        categories={category.categories}
        titleComponent={<ScaledText style={styles.title}>{category.name}</ScaledText>}
        accessibilityLabel={category.name}
        style={styles.group}
        contentStyle={styles.groupContent}
      />
    ) : (
      <LeafProductCategory key={category.id} category={category} isFirstLeafElement={index === 0} />
    ),
  );
  return collapsible ? (
    <CustomCollapsible
      initiallyCollapsed
      unmountChildrenWhenCollapsed
      animationDuration={0}
      titleComponent={titleComponent}
      accessibilityLabel={rest.accessibilityLabel}
      containerStyle={rest.style}
      contentStyle={contentStyle}
    >
      {rows}
    </CustomCollapsible>
  ) : (
    <ScrollView {...rest} contentContainerStyle={contentStyle}>
      {rows}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  group: { borderTopWidth: scale(1), borderTopColor: palette.gray },
  groupContent: { paddingLeft: scale(16), paddingBottom: 0 },
  title: { ...typography.bodyDemi, flex: 1, marginRight: scale(16), textTransform: 'capitalize' },
});
