import type { CategoryFilterOption } from '@/core/catalog/searchPreferences';

export type CategoryPath = Pick<CategoryFilterOption, 'topId' | 'subId'>;

/** The ids of the ticked sub-categories by the id of their top category, both in the order they were ticked. */
export type CategorySelection = ReadonlyMap<string, string[]>;

type CategoryAction =
  | { type: 'reset'; selected: CategoryPath[] }
  | { type: 'clear' }
  | { type: 'add' | 'remove'; path: CategoryPath };

export function categoryFilterReducer(
  selection: CategorySelection,
  action: CategoryAction,
): CategorySelection {
  switch (action.type) {
    case 'reset':
      return action.selected.reduce(addFilter, new Map());
    case 'clear':
      return new Map();
    case 'add':
      return addFilter(selection, action.path);
    case 'remove':
      return removeFilter(selection, action.path);
    default:
      return selection;
  }
}

export const toCategoryPaths = (selection: CategorySelection): CategoryPath[] =>
  [...selection].flatMap(([topId, subIds]) => subIds.map((subId) => ({ topId, subId })));

const addFilter = (selection: CategorySelection, { topId, subId }: CategoryPath): CategorySelection =>
  new Map(selection).set(topId, [...(selection.get(topId) ?? []), subId]);

const removeFilter = (selection: CategorySelection, { topId, subId }: CategoryPath): CategorySelection =>
  new Map(selection).set(topId, selection.get(topId)?.filter((id) => id !== subId) ?? []);
