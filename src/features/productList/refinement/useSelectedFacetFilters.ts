import { useMemo, useReducer, useState } from 'react';
import type { FacetFilterOption } from '@/core/catalog/searchPreferences';
import type { OptionsByFacet } from './facetOptions';
import { type FilterAction, filterReducer } from './filterReducer';

/** The ticked facet values. They start over from `selected` whenever it or `options` is replaced, so memoize both. */
export function useSelectedFacetFilters(
  options: OptionsByFacet,
  selected: FacetFilterOption[],
  skipNonSelectableFiltersCleanup?: boolean,
) {
  const reset = { type: 'reset', selected, options, skipNonSelectableFiltersCleanup } satisfies FilterAction;
  const [selectedFacetFilters, dispatch] = useReducer(filterReducer, reset, (first) =>
    filterReducer(new Map(), first),
  );
  const [lastReset, setLastReset] = useState(reset);
  if (lastReset.selected !== selected || lastReset.options !== options) {
    setLastReset(reset);
    dispatch(reset);
  }
  const actions = useMemo(
    () => ({
      addFilter: (option: FacetFilterOption) => dispatch({ type: 'add', option }),
      removeFilter: (option: FacetFilterOption) => dispatch({ type: 'remove', option }),
      clearFilters: () => dispatch({ type: 'clear' }),
    }),
    [],
  );
  return { selectedFacetFilters, ...actions };
}
