import { isEqual } from '@client/core/util/isEqual';
import { createAction, createReducer } from '@reduxjs/toolkit';
import { carrying } from './createActions';
import type { RootState } from './RootState';

/** What the user has searched for: a phrase, or a category that was suggested to them. */
export type SearchHistoryItem =
  | { type: 'suggestion'; suggestion: string }
  | { type: 'categorySuggestion'; categorySuggestion: { name: string; url: string; image?: string } };

export interface SearchState {
  /** The oldest first. */
  searchHistory: SearchHistoryItem[];
  /** Whether results are limited to the user's vehicle, and since when, in milliseconds since 1970. */
  filterByVehicle: { enabled: boolean; timestamp: number };
}

export const actions = {
  addToSearchHistory: createAction('ADD_SEARCH_HISTORY', carrying<{ searchItem: SearchHistoryItem }>),
  removeFromSearchHistory: createAction('REMOVE_SEARCH_HISTORY', carrying<{ searchItem: SearchHistoryItem }>),
  clearSearchHistory: createAction('CLEAR_SEARCH_HISTORY'),
  updateFilterByVehicle: createAction('UPDATE_FILTER_BY_VEHICLE', carrying<{ enabled: boolean }>),
};

const LONGEST_HISTORY = 10;

const initialState: SearchState = {
  searchHistory: [],
  filterByVehicle: { enabled: true, timestamp: Date.now() },
};

const without = (history: SearchHistoryItem[], searchItem: SearchHistoryItem) =>
  history.filter((item) => !isEqual(item, searchItem));

export const searchReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(actions.addToSearchHistory, (state, { payload: { searchItem } }) => {
      state.searchHistory = [...without(state.searchHistory, searchItem), searchItem].slice(-LONGEST_HISTORY);
    })
    .addCase(actions.removeFromSearchHistory, (state, { payload: { searchItem } }) => {
      state.searchHistory = without(state.searchHistory, searchItem);
    })
    .addCase(actions.clearSearchHistory, (state) => {
      state.searchHistory = [];
    })
    .addCase(actions.updateFilterByVehicle, (state, { payload }) => {
      state.filterByVehicle = { ...payload, timestamp: Date.now() };
    });
});

export const getSearchHistory = ({ search }: RootState) => search.searchHistory;
export const getFilterByVehicle = ({ search }: RootState) => search.filterByVehicle;
