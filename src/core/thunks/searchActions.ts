import { actions } from '../store/search';

export const { addToSearchHistory, removeFromSearchHistory, clearSearchHistory } = actions;
