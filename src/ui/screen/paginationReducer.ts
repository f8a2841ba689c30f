export type PaginationState<Item> = {
  /** Also true until the first page has loaded. */
  isLoading: boolean;
  isRequestInProgress: boolean;
  items: readonly Item[];
  /** The number of items in each loaded page. */
  itemsPerPage: readonly number[];
  /** The offset of the next page. */
  offset: number;
  pageSize: number;
  totalItems?: number;
  /** The running request, or the last one when it failed, starts the list over. */
  isPaginationReset: boolean;
};

type Loaded = 'items' | 'itemsPerPage' | 'offset' | 'totalItems';

export type PaginationAction<Item> =
  | { type: 'loadNextPage'; isPaginationReset: boolean }
  | ({ type: 'success' } & Pick<PaginationState<Item>, Loaded>)
  | { type: 'failure'; isPaginationReset: boolean };

export function paginationReducer<Item>(
  state: PaginationState<Item>,
  { type, ...changes }: PaginationAction<Item>,
): PaginationState<Item> {
  switch (type) {
    case 'loadNextPage':
      return { ...state, ...changes, isLoading: true, isRequestInProgress: true };
    case 'success':
      return {
        ...state,
        ...changes,
        isLoading: false,
        isRequestInProgress: false,
        isPaginationReset: false,
      };
    case 'failure': {
      const failed = { ...state, ...changes, isLoading: false, isRequestInProgress: false };
      if (!failed.isPaginationReset) return failed;
      return { ...failed, items: [], itemsPerPage: [], offset: 0, totalItems: undefined };
    }
    default:
      return state;
  }
}

export const hasLoadedAllItems = (
  offset: number,
  totalItems: number | undefined,
  isPaginationReset: boolean,
) => totalItems !== undefined && offset >= totalItems && !isPaginationReset;
