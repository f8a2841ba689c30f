import { catchError, defer, EMPTY, first, type Observable, Subject, switchMap, tap } from 'rxjs';
import { logger } from '@/core/api/logger';
import { StateCell } from '@/core/streams/StateCell';

interface Range {
  offset: number;
  pageSize: number;
}

interface Page<Item> {
  items: readonly Item[];
  totalItems: number;
}

export type LoadPage<Item> = (range: Range) => Observable<Page<Item>>;

export interface PagerOptions<Item> extends Partial<Range> {
  getKey: (item: Item) => string | number;
  onFirstPageError?: (error: Error) => void;
}

interface Pages<Item> {
  /** Also true until the first page has loaded. */
  isLoading: boolean;
  items: readonly Item[];
  /** The number of items in each loaded page. */
  itemsPerPage: readonly number[];
  /** Unknown until the first page has loaded. */
  totalItems?: number;
}

const noPages = { isLoading: true, items: [], itemsPerPage: [], totalItems: undefined };

/** Loads a long list page by page, one request at a time. */
export class Pager<Item> {
  readonly pages = new StateCell<Pages<Item>>(noPages);
  private readonly requests$ = new Subject<Range>();
  private readonly start: Range;
  private offset = 0;

  constructor(
    private readonly loadPage: LoadPage<Item>,
    private readonly options: PagerOptions<Item>,
  ) {
    this.start = { offset: options.offset ?? 0, pageSize: options.pageSize ?? 10 };
  }

  /** Loads the first page, and again with each `restart$` if that has failed, until the returned function is called. */
  connect(restart$: Observable<unknown>): () => void {
    const subscription = this.requests$.pipe(switchMap((range) => this.load(range))).subscribe();
    subscription.add(
      restart$.subscribe(() => {
        const { isLoading, totalItems } = this.pages.get();
        if (!isLoading && totalItems === undefined) this.startOver();
      }),
    );
    this.startOver();
    return () => subscription.unsubscribe();
  }

  /** Drops what has been loaded, and the running request. */
  startOver(): void {
    this.offset = this.start.offset;
    this.pages.set(noPages);
    this.requests$.next(this.start);
  }

  get hasMore(): boolean {
    const { isLoading, totalItems } = this.pages.get();
    return !isLoading && totalItems !== undefined && this.offset < totalItems;
  }

  loadNextPage = (): void => {
    if (!this.hasMore) return;
    this.pages.set({ isLoading: true });
    this.requests$.next({ ...this.start, offset: this.offset });
  };

  private load(range: Range): Observable<unknown> {
    return defer(() => this.loadPage(range)).pipe(
      first(),
      tap((page) => this.show(page)),
      catchError((error) => {
        logger.error('Error while loading paginated data', error);
        if (range === this.start) this.options.onFirstPageError?.(error);
        this.pages.set({ isLoading: false });
        return EMPTY;
      }),
    );
  }

  private show({ items, totalItems }: Page<Item>): void {
    const { getKey } = this.options;
    const pages = this.pages.get();
    // What has moved between two requests comes twice, and a list shows no row at all for a repeated key.
    const known = new Set(pages.items.map(getKey));
    const allItems = [...pages.items, ...items.filter((item) => !known.has(getKey(item)))];
    this.offset += Math.max(this.start.pageSize, items.length);
    this.pages.set({
      isLoading: false,
      items: allItems,
      itemsPerPage: [...pages.itemsPerPage, items.length],
      totalItems: this.offset < totalItems ? totalItems : allItems.length,
    });
  }
}
