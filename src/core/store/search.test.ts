import { createAppStateStore } from './createAppStateStore';
import { actions, type SearchHistoryItem } from './search';

const phrase = (suggestion: string | number): SearchHistoryItem => ({
  type: 'suggestion',
  suggestion: `${suggestion}`,
});
const category = (image: string): SearchHistoryItem => ({
  type: 'categorySuggestion',
  categorySuggestion: { name: 'Brakes', url: '/brakes', image },
});

function searchFor(...items: SearchHistoryItem[]) {
  const { dispatch, getState } = createAppStateStore();
  for (const searchItem of items) dispatch(actions.addToSearchHistory({ searchItem }));
  return { dispatch, history: () => getState().search.searchHistory };
}

it('remembers the last ten searches, the oldest first', () => {
  const eleven = Array.from({ length: 11 }, (_, index) => phrase(index));
  expect(searchFor(...eleven).history()).toEqual(eleven.slice(1));
  expect(searchFor(phrase('a'), category('x'), phrase('b'), category('x')).history()).toEqual([
    phrase('a'),
    phrase('b'),
    category('x'),
  ]);
});

it('forgets one search, or all', () => {
  const { dispatch, history } = searchFor(phrase('a'), category('x'), category('y'));
  dispatch(actions.removeFromSearchHistory({ searchItem: category('x') }));
  expect(history()).toEqual([phrase('a'), category('y')]);
  dispatch(actions.clearSearchHistory());
  expect(history()).toEqual([]);
});

it('notes when the filter by vehicle was switched', () => {
  jest.useFakeTimers({ now: 5 });
  const { dispatch, getState } = createAppStateStore();
  expect(getState().search.filterByVehicle.enabled).toBe(true);
  dispatch(actions.updateFilterByVehicle({ enabled: false }));
  expect(getState().search.filterByVehicle).toEqual({ enabled: false, timestamp: 5 });
});
