import { expectLogged } from '@test/log';
import { act, renderHook } from '@testing-library/react-native';
import { EMPTY, NEVER, type Observable, of, Subject, throwError } from 'rxjs';
import { usePagination } from './usePagination';

type Page = { items: string[]; totalItems: number };

const catalog = Array.from({ length: 25 }, (_, index) => `item ${index}`);
const loadPage = jest.fn(
  ({ offset, pageSize }: { offset: number; pageSize: number }): Observable<Page> =>
    of({ items: catalog.slice(offset, offset + pageSize), totalItems: catalog.length }),
);

const start = () => {
  const { result, unmount } = renderHook(() => usePagination(loadPage));
  const load = (isPaginationReset?: boolean) =>
    act(async () => {
      result.current.loadNextPage(isPaginationReset).subscribe();
    });
  return { result, load, unmount };
};

beforeEach(() => loadPage.mockClear());

it('loads page after page until it has all', async () => {
  const { result, load } = start();
  expect(result.current).toMatchObject({ isLoading: true, hasLoadedAllItems: false, items: [] });
  for (const _ of [1, 2, 3]) await load();
  expect(result.current).toMatchObject({
    isLoading: false,
    items: catalog,
    itemsPerPage: [10, 10, 5],
    totalItems: 25,
    hasLoadedAllItems: true,
  });
  await load();
  expect(loadPage.mock.calls.map(([{ offset }]) => offset)).toEqual([0, 10, 20]);
});

it('goes on behind a page that brought more than was asked for', async () => {
  loadPage.mockReturnValueOnce(of({ items: catalog.slice(0, 12), totalItems: 25 }));
  const { load } = start();
  await load();
  await load();
  expect(loadPage).toHaveBeenLastCalledWith({ offset: 12, pageSize: 10 });
});

it('asks for one page at a time', async () => {
  loadPage.mockReturnValueOnce(NEVER);
  const { load, unmount } = start();
  await load();
  await load();
  expect(loadPage).toHaveBeenCalledTimes(1);
  unmount();
});

it('drops the running request when it starts over', async () => {
  const older$ = new Subject<Page>();
  const { result, load } = start();
  await load();
  loadPage.mockReturnValueOnce(older$);
  await load();
  loadPage.mockReturnValueOnce(of({ items: ['new'], totalItems: 1 }));
  await load(true);
  expect(older$.observed).toBe(false);
  expect(result.current).toMatchObject({ items: ['new'], itemsPerPage: [1], isPaginationReset: false });
});

it.each([
  { what: 'a next page', isReset: false, left: catalog.slice(0, 10) },
  { what: 'a new start', isReset: true, left: [] },
])('logs the failure of $what', async ({ isReset, left }) => {
  const { result, load } = start();
  await load();
  for (const failure$ of [throwError(() => new Error('offline')), EMPTY]) {
    loadPage.mockReturnValueOnce(failure$);
    await load(isReset);
    expect(result.current).toMatchObject({ isLoading: false, items: left, isPaginationReset: isReset });
    expectLogged('error', 'Error while loading paginated data');
  }
  await load();
  expect(result.current.items).toEqual(isReset ? catalog.slice(0, 10) : catalog.slice(0, 20));
});
