import { NavigationContext } from '@react-navigation/native';
import { expectLogged } from '@test/log';
import { act, renderHook } from '@testing-library/react-native';
import { EMPTY, type Observable, of, Subject, throwError } from 'rxjs';
import { networkIsBack$ } from '@/core/streams/useRestartOnFocus';
import type { LoadPage } from './Pager';
import { usePagination } from './usePagination';

type Page = { items: string[]; totalItems: number };

const catalog = Array.from({ length: 25 }, (_, index) => `item ${index}`);
const loadCatalog = ({ offset, pageSize }: { offset: number; pageSize: number }): Observable<Page> =>
  of({ items: catalog.slice(offset, offset + pageSize), totalItems: catalog.length });
const loadPage = jest.fn(loadCatalog);
const onFirstPageError = jest.fn();
const navigation = { isFocused: () => true, addListener: () => () => {} } as never;

const start = () => {
  const options = { getKey: (item: string) => item, onFirstPageError };
  const { result, rerender } = renderHook((load: LoadPage<string>) => usePagination(load, options), {
    initialProps: loadPage,
    wrapper: ({ children }) => <NavigationContext value={navigation}>{children}</NavigationContext>,
  });
  return { result, rerender, loadNextPage: () => act(() => result.current.loadNextPage()) };
};
const offsets = () => loadPage.mock.calls.map(([{ offset }]) => offset);

beforeEach(() => {
  loadPage.mockReset().mockImplementation(loadCatalog);
  onFirstPageError.mockClear();
});

it('loads page after page until it has all', () => {
  const { result, loadNextPage } = start();
  expect(result.current).toMatchObject({ isLoading: false, items: catalog.slice(0, 10), totalItems: 25 });
  for (const _ of [1, 2, 3]) loadNextPage();
  expect(result.current).toMatchObject({ items: catalog, itemsPerPage: [10, 10, 5], totalItems: 25 });
  expect(offsets()).toEqual([0, 10, 20]);
});

it('goes on behind a page that brought more than was asked for, and lists once what has moved there', () => {
  loadPage.mockReturnValueOnce(of({ items: catalog.slice(0, 12), totalItems: 14 }));
  loadPage.mockReturnValueOnce(of({ items: catalog.slice(11, 13), totalItems: 14 }));
  const { result, loadNextPage } = start();
  loadNextPage();
  expect(offsets()).toEqual([0, 12]);
  expect(result.current).toMatchObject({ items: catalog.slice(0, 13), totalItems: 13 });
});

it('asks for one page at a time', () => {
  const { loadNextPage } = start();
  loadPage.mockReturnValueOnce(new Subject());
  for (const _ of [1, 2]) loadNextPage();
  expect(offsets()).toEqual([0, 10]);
});

it('starts over with a new query, and drops the request of the old one', () => {
  const { result, rerender, loadNextPage } = start();
  const older$ = new Subject<Page>();
  loadPage.mockReturnValueOnce(older$);
  loadNextPage();
  const newer$ = new Subject<Page>();
  rerender(() => newer$);
  expect(older$.observed).toBe(false);
  expect(result.current).toMatchObject({ isLoading: true, items: [], totalItems: undefined });
  act(() => newer$.next({ items: ['new'], totalItems: 1 }));
  expect(result.current).toMatchObject({ isLoading: false, items: ['new'], itemsPerPage: [1] });
});

it.each([
  ['fails', throwError(() => new Error('offline'))],
  ['brings nothing', EMPTY],
])('repeats a first page that %s only when the shopper or the network is back', (_, failure$) => {
  loadPage.mockReturnValueOnce(failure$);
  const { result, loadNextPage } = start();
  expect(result.current).toMatchObject({ isLoading: false, items: [], totalItems: undefined });
  expect(onFirstPageError).toHaveBeenCalledTimes(1);
  expectLogged('error', 'Error while loading paginated data');
  // An empty list is always at its end.
  loadNextPage();
  expect(loadPage).toHaveBeenCalledTimes(1);
  for (const _return of [1, 2]) act(() => networkIsBack$.next());
  expect(result.current.items).toHaveLength(10);
  expect(loadPage).toHaveBeenCalledTimes(2);
});

it('keeps the list when a later page fails, and asks for the same page again', () => {
  const { result, loadNextPage } = start();
  loadPage.mockReturnValueOnce(throwError(() => new Error('offline')));
  loadNextPage();
  expect(result.current).toMatchObject({ isLoading: false, items: catalog.slice(0, 10) });
  expect(onFirstPageError).not.toHaveBeenCalled();
  expectLogged('error', 'Error while loading paginated data');
  loadNextPage();
  expect(offsets()).toEqual([0, 10, 10]);
});
