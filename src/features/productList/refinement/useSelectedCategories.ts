import type { TopCategoryFilter } from '@client/contract/catalog/search';
import { useMemo, useReducer, useState } from 'react';
import { type CategoryPath, categoryFilterReducer } from './categoryFilterReducer';

/** The ticked categories. They start over from `selected` whenever it or `topCategories` is replaced. */
export function useSelectedCategories(
  topCategories: TopCategoryFilter[] | undefined,
  selected: CategoryPath[],
) {
  const [selectedCategories, dispatch] = useReducer(categoryFilterReducer, selected, (first) =>
    categoryFilterReducer(new Map(), { type: 'reset', selected: first }),
  );
  const [lastReset, setLastReset] = useState({ topCategories, selected });
  if (lastReset.selected !== selected || lastReset.topCategories !== topCategories) {
    setLastReset({ topCategories, selected });
    dispatch({ type: 'reset', selected });
  }
  const actions = useMemo(
    () => ({
      selectCategory: (path: CategoryPath) => dispatch({ type: 'add', path }),
      deselectCategory: (path: CategoryPath) => dispatch({ type: 'remove', path }),
      clearCategories: () => dispatch({ type: 'clear' }),
    }),
    [],
  );
  return { selectedCategories, ...actions };
}
