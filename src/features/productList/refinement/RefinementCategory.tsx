import type { CategoryFilter } from '@client/contract/catalog/search';
import { StyleSheet, View } from 'react-native';
import { scale } from '@/ui/base/scale';
import { CustomCollapsible } from '@/ui/display/CustomCollapsible';
import type { CategoryPath, CategorySelection } from './categoryFilterReducer';
import { RefinementTopCategory } from './RefinementTopCategory';
import { refinementStyles } from './refinementStyles';

interface Props {
  categoryFilter: CategoryFilter;
  selected: CategorySelection;
  select: (path: CategoryPath) => void;
  deselect: (path: CategoryPath) => void;
}

/** The section with the tree of categories. */
export function RefinementCategory({ categoryFilter, selected, select, deselect }: Props) {
  const { displayName, description } = categoryFilter;
  return (
    <CustomCollapsible
      initiallyCollapsed
      title={displayName}
      description={description || undefined}
      accessibilityLabel={description ? `${displayName} ${description}` : displayName}
      containerStyle={refinementStyles.section}
      headerStyle={refinementStyles.lineAbove}
    >
      <RefinementTopCategoryList
        categoryFilter={categoryFilter}
        selectedCategories={selected}
        selectCategory={select}
        deselectCategory={deselect}
      />
    </CustomCollapsible>
  );
}

interface ListProps {
  categoryFilter: CategoryFilter;
  selectedCategories: CategorySelection;
  selectCategory: Props['select'];
  deselectCategory: Props['deselect'];
}

const RefinementTopCategoryList = ({ selectedCategories, ...shared }: ListProps) => (
  <View style={styles.list}>
    {shared.categoryFilter.filters.map((topCategory) => (
      <RefinementTopCategory
        key={topCategory.id}
        {...shared}
        topCategory={topCategory}
        selectedCategoryIds={selectedCategories.get(topCategory.id) ?? []}
      />
    ))}
  </View>
);

const styles = StyleSheet.create({ list: { gap: scale(8) } });
