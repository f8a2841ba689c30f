import type { CategoryFilter, TopCategoryFilter } from '@client/contract/catalog/search';
import { StyleSheet } from 'react-native';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Icon } from '@/ui/controls/Icon';
import { TextButton } from '@/ui/controls/TextButton';
import { CustomCollapsible } from '@/ui/display/CustomCollapsible';
import { CollapseIcon, ExpandIcon } from '@/ui/icons/filterIcons';
import type { CategoryPath } from './categoryFilterReducer';
import { RefinementCheckBox } from './RefinementCheckBox';
import { trackRefinement } from './refinementAnalytics';

interface Props {
  categoryFilter: CategoryFilter;
  topCategory: TopCategoryFilter;
  selectedCategoryIds: string[];
  selectCategory: (path: CategoryPath) => void;
  deselectCategory: (path: CategoryPath) => void;
}

/** A top category that opens to a checkbox for each of its sub-categories. */
export function RefinementTopCategory({
  categoryFilter: { facetName, filterField },
  topCategory,
  selectedCategoryIds,
  selectCategory,
  deselectCategory,
}: Props) {
  return (
    <CustomCollapsible
      initiallyCollapsed
      unmountChildrenWhenCollapsed
      contentStyle={styles.content}
      header={(isCollapsed, toggleCollapsible) => (
        <CategoryHeader
          isCollapsed={isCollapsed}
          toggleCollapsible={toggleCollapsible}
          label={topCategory.label}
          accessibilityLabel={`${topCategory.label} (${topCategory.count}) Toggle`}
        />
      )}
    >
      {topCategory.values.map(({ id, label, value, count }, index) => {
        const path = { topId: topCategory.id, subId: id };
        return (
          <RefinementCheckBox
            key={id}
            facetName={facetName}
            filterOption={{ id, value: label, count, key: filterField }}
            selected={selectedCategoryIds.includes(id)}
            last={index === topCategory.values.length - 1}
            selectFilter={() => {
              trackRefinement('categories', value);
              selectCategory(path);
            }}
            deselectFilter={() => deselectCategory(path)}
          />
        );
      })}
    </CustomCollapsible>
  );
}

interface CategoryHeaderProps {
  isCollapsed: boolean;
  toggleCollapsible: (collapsed: boolean) => void;
  label: string;
  accessibilityLabel: string;
}

function CategoryHeader({ isCollapsed, toggleCollapsible, label, accessibilityLabel }: CategoryHeaderProps) {
  return (
    <TextButton
      accessibilityLabel={accessibilityLabel}
      aria-expanded={!isCollapsed}
      onPress={() => toggleCollapsible(!isCollapsed)}
      style={styles.header}
    >
      <Icon Image={isCollapsed ? ExpandIcon : CollapseIcon} imageSize={scale(18)} />
      <ScaledText numberOfLines={1} style={styles.label}>
        {label}
      </ScaledText>
    </TextButton>
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: scale(8),
    minHeight: scale(44),
    paddingHorizontal: scale(12),
    borderRadius: scale(4),
    backgroundColor: palette.lightGray,
  },
  label: { ...typography.smallDemi, maxWidth: scale(230) },
  content: { paddingBottom: 0, paddingLeft: scale(12) },
});
