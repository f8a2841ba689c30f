import type { CategoryFilter, FilterOption, TopCategoryFilter } from '@client/contract/catalog/search';
import { VARIANT_CATEGORY_FILTER_NAME } from './searchFilters';
import type { CategoryFilterOption } from './searchPreferences';

/** The option sent with a search for a selected category path. */
type SentFilterOption = FilterOption & { id: string; count?: number };

const byLabel = (one: { label: string }, other: { label: string }) => {
  const [label, otherLabel] = [one.label.toLowerCase(), other.label.toLowerCase()];
  return label < otherLabel ? -1 : Number(label > otherLabel);
};

export const RefinementService = {
  /** Returns `undefined` when the results offer no such category. */
  toFilterOption(
    categoryFilter: CategoryFilter | undefined,
    { topId, subId }: CategoryFilterOption,
  ): SentFilterOption | undefined {
    const top = categoryFilter?.filters.find(({ id }) => id === topId);
    const sub = top?.values.find(({ id }) => id === subId);
    return (
      categoryFilter &&
      sub && { id: subId, key: categoryFilter.filterField, value: sub.value, count: sub.count }
    );
  },

  /** For a category that the results don't offer. Returns `undefined` for an option without its path. */
  toSimpleFilterOption: ({ subId, value }: CategoryFilterOption): SentFilterOption | undefined =>
    value ? { id: subId, key: VARIANT_CATEGORY_FILTER_NAME, value } : undefined,

  /** The options to send with a search, without those that the results no longer offer. */
  getActiveCategoryFilterOptions: (
    categoryFilter: CategoryFilter | undefined,
    options: CategoryFilterOption[],
  ): SentFilterOption[] =>
    options.flatMap(
      (option) =>
        RefinementService.toFilterOption(categoryFilter, option) ??
        RefinementService.toSimpleFilterOption(option) ??
        [],
    ),

  /** Sorts the categories and their sub-categories by label. */
  sortCategories: (categories: TopCategoryFilter[]): TopCategoryFilter[] =>
    categories.map((category) => ({ ...category, values: [...category.values].sort(byLabel) })).sort(byLabel),
};
