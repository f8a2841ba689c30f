import { useCallback, useLayoutEffect, useRef, useState } from 'react';
import {
  catchError,
  concat,
  defer,
  EMPTY,
  filter,
  map,
  merge,
  type Observable,
  of,
  Subject,
  switchMap,
  tap,
} from 'rxjs';
import { useRestartOnFocus } from '@/core/streams/useRestartOnFocus';
import { useValueObservable } from '@/core/streams/useValueObservable';

interface Relation<Item, Model> {
  /** Keep the list stable between renders: every new list object starts a load. */
  items: readonly Item[];
  requestFn: (items: Item[]) => Observable<readonly Model[]>;
  itemKeyFn: (item: Item) => string;
  modelKeyFn: (model: Model) => string;
  retryOnScreenFocus?: boolean;
}

interface RequestState<Model> {
  alreadyRequestedItemKeys: ReadonlySet<string>;
  relatedModelsByKey: ReadonlyMap<string, Model>;
}

interface Outcome<Item, Model> extends RequestState<Model> {
  /** The list whose load has ended. Any other list is still loading. */
  settledItems?: readonly Item[];
  error?: unknown;
}

const nothingRequested: RequestState<never> = {
  alreadyRequestedItemKeys: new Set(),
  relatedModelsByKey: new Map<string, never>(),
};

/** Loads one model for each item of a list, requesting only the items that the last completed load didn't cover. */
export function useRelatedModels<Item, Model>(relation: Relation<Item, Model>) {
  const latest = useRef(relation);
  useLayoutEffect(() => {
    latest.current = relation;
  });
  const refocus$ = useRestartOnFocus();
  const [reloads$] = useState(() => new Subject<void>());

  const outcome: Outcome<Item, Model> = useValueObservable(
    (items$) => {
      let stored: RequestState<Model> = nothingRequested;
      const load = (items: readonly Item[]) =>
        defer(() => loadRelatedModelsReducer(stored, { ...latest.current, items })).pipe(
          tap((state) => {
            stored = state;
          }),
          map((state) => ({ ...state, settledItems: items })),
          catchError((error: unknown) => of({ ...stored, settledItems: items, error })),
        );
      const forget = () => {
        stored = nothingRequested;
      };
      const retries$ = merge(
        refocus$.pipe(filter(() => !!latest.current.retryOnScreenFocus)),
        reloads$.pipe(tap(forget)),
      );
      // A new list counts as loading by itself; a retry of the same list has to emit that.
      return merge(items$.pipe(map(() => false)), retries$.pipe(map(() => true))).pipe(
        switchMap((isRetry) => concat(isRetry ? of(stored) : EMPTY, load(items$.value))),
      );
    },
    [relation.items],
    nothingRequested,
  );

  const modelsByKey = outcome.relatedModelsByKey;
  const loading = outcome.settledItems !== relation.items;
  const error = loading ? undefined : outcome.error;
  const getRelated = useCallback(
    (id: string): { id: string; loading: boolean; error?: unknown; item?: Model } => {
      const item = modelsByKey.get(id);
      return item === undefined ? { id, loading, error } : { id, loading: false, item };
    },
    [modelsByKey, loading, error],
  );
  /** Requests the models of all items again. */
  const reload = () => reloads$.next();
  return { modelsByKey, getRelated, loading, error, reload };
}

/** Requests the new items' models and keeps those of the items that are still listed. */
function loadRelatedModelsReducer<Item, Model>(
  stored: RequestState<Model>,
  { items, requestFn, itemKeyFn, modelKeyFn }: Relation<Item, Model>,
): Observable<RequestState<Model>> {
  const keys = new Set(items.map(itemKeyFn));
  const wasRequested = (key: string) => stored.alreadyRequestedItemKeys.has(key);
  let known = new Map([...stored.relatedModelsByKey].filter(([key]) => keys.has(key) && wasRequested(key)));
  return requestFn(items.filter((item) => !wasRequested(itemKeyFn(item)))).pipe(
    map((models) => {
      known = new Map([...known, ...models.map((model) => [modelKeyFn(model), model] as const)]);
      return { alreadyRequestedItemKeys: keys, relatedModelsByKey: known };
    }),
  );
}
