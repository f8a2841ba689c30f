import type { ObservableInput } from 'rxjs';
import type { LoadingState } from './LoadingState';
import { useLoaded } from './useLoaded';

/** `useLoaded` for a query that each render makes anew. Equal ones cause one request: they are compared as text. */
export const useQuery = <Query, Value>(
  load: (query: Query) => ObservableInput<Value>,
  query: Query,
  onError?: (error: Error) => void,
): LoadingState<Value> => useLoaded((text) => load(JSON.parse(text)), JSON.stringify(query), onError);
