import { EMPTY, firstValueFrom, of, throwError } from 'rxjs';
import { CacheService } from './CacheService';

const options = { max: 3, ttl: 1000 };

it.each([
  [['product', undefined], 'product|'],
  [['a', null, ['b', 2], false], 'a||b,2|false'],
  [undefined, ''],
  [12, '12'],
])('the text of the key %j', (key, text) => {
  expect(new CacheService(options).stringifyKey(key)).toBe(text);
});

it('evicts by age, by capacity and on request', () => {
  jest.useFakeTimers();
  const cache = new CacheService<string>(options);
  for (const key of ['a', 'b', 'c']) cache.set(key, key);
  cache.get('a');
  cache.set('d', 'd');
  expect(['a', 'b', 'c', 'd'].map((key) => cache.get(key))).toEqual(['a', undefined, 'c', 'd']);

  jest.advanceTimersByTime(900);
  cache.set('a', 'new');
  jest.advanceTimersByTime(900);
  expect(['a', 'c'].map((key) => cache.get(key))).toEqual(['new', undefined]);

  cache.remove('a');
  expect(cache.get('a')).toBeUndefined();
  cache.set('a', 'a');
  cache.clear();
  expect(cache.get('a')).toBeUndefined();
});

describe('getOrFetch', () => {
  it('fetches once, and again while the value is falsy', async () => {
    const cache = new CacheService<string | number>(options);
    const fetch = jest.fn(() => of('value', 'later value'));
    const fetchNothing = jest.fn(() => of(0));
    const read$ = cache.getOrFetch('a', fetch);
    expect(fetch).not.toHaveBeenCalled();
    expect([await firstValueFrom(read$), await firstValueFrom(read$)]).toEqual(['value', 'value']);
    expect(fetch).toHaveBeenCalledTimes(1);

    for (const _ of [1, 2]) expect(await firstValueFrom(cache.getOrFetch('zero', fetchNothing))).toBe(0);
    expect(fetchNothing).toHaveBeenCalledTimes(2);
  });

  it.each([throwError(() => 'broken'), EMPTY])('stores nothing of a failed fetch', async (failing$) => {
    const cache = new CacheService<string>(options);
    await expect(firstValueFrom(cache.getOrFetch('a', () => failing$))).rejects.toBeDefined();
    expect(cache.get('a')).toBeUndefined();
  });
});

describe('getOrFetchMany', () => {
  const keyOf = ({ id }: { id: string }) => id;
  const read = (cache: CacheService<{ id: string }>, keys: string[], fetched: string[]) => {
    const fetch = jest.fn((_missing: string[]) => of(fetched.map((id) => ({ id }))));
    const result = firstValueFrom(cache.getOrFetchMany(keys, fetch, keyOf));
    return result.then((values) => ({ ids: values.map(keyOf), requested: fetch.mock.calls }));
  };

  it('fetches what is missing and keeps the order of the keys', async () => {
    const cache = new CacheService<{ id: string }>({ ...options, max: 10 });
    cache.set('b', { id: 'b' });
    expect(await read(cache, ['a', 'b', 'c', 'gone', 'a'], ['c', 'a', 'unasked'])).toEqual({
      ids: ['a', 'b', 'c', 'a'],
      requested: [[['a', 'c', 'gone', 'a']]],
    });
    expect(await read(cache, ['unasked', 'a'], [])).toEqual({ ids: ['unasked', 'a'], requested: [] });
  });

  it('fails with the fetch and stores nothing', async () => {
    const cache = new CacheService<{ id: string }>(options);
    const failing$ = cache.getOrFetchMany(['a'], () => throwError(() => 'broken'), keyOf);
    await expect(firstValueFrom(failing$)).rejects.toBe('broken');
    expect(cache.get('a')).toBeUndefined();
  });
});
