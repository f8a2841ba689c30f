import type { RootState } from '../store/RootState';

/** The oldest search first. */
export const getSearchHistory = ({ search }: RootState) => search.searchHistory;

/** Whether searches are limited to what fits the user's vehicle, and since when. */
export const getFilterByVehicle = ({ search }: RootState) => search.filterByVehicle;
