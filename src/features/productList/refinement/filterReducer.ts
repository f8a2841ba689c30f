import type { FacetFilterOption } from '@/core/catalog/searchPreferences';
import type { OptionsByFacet } from './facetOptions';

interface Reset {
  type: 'reset';
  selected: FacetFilterOption[];
  options: OptionsByFacet;
  /** Keeps the selected options that are no longer offered. */
  skipNonSelectableFiltersCleanup?: boolean;
}

export type FilterAction = Reset | { type: 'clear' } | { type: 'add' | 'remove'; option: FacetFilterOption };

/** Holds the ticked facet values, in the order they were ticked. */
export function filterReducer(selection: OptionsByFacet, action: FilterAction): OptionsByFacet {
  switch (action.type) {
    case 'reset':
      return getSelectedSubset(action).reduce(addOption, new Map());
    case 'clear':
      return new Map();
    case 'add':
      return addOption(selection, action.option);
    case 'remove':
      return removeOption(selection, action.option);
    default:
      return selection;
  }
}

export const toFilterOptions = (selection: OptionsByFacet): FacetFilterOption[] =>
  [...selection.values()].flat();

const findSelectedInOptions = (options: OptionsByFacet, { key, value }: FacetFilterOption) =>
  options.get(key)?.find((offered) => offered.key === key && offered.value === value);

const getSelectedSubset = ({ selected, options, skipNonSelectableFiltersCleanup }: Reset) =>
  skipNonSelectableFiltersCleanup
    ? selected
    : selected.flatMap((option) => findSelectedInOptions(options, option) ?? []);

const addOption = (selection: OptionsByFacet, option: FacetFilterOption): OptionsByFacet =>
  new Map(selection).set(option.key, [...(selection.get(option.key) ?? []), option]);

function removeOption(selection: OptionsByFacet, { key, id }: FacetFilterOption): OptionsByFacet {
  const next = new Map(selection);
  const left = selection.get(key)?.filter((option) => option.id !== id) ?? [];
  if (left.length > 0) next.set(key, left);
  else next.delete(key);
  return next;
}
