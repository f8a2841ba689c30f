import { LRUCache } from 'lru-cache';
import { defer, first, map, type Observable, of, tap } from 'rxjs';

type KeyPart = string | number | boolean | null | undefined;
/** One value or several. Absent parts count as empty strings. */
export type CacheKey = KeyPart | readonly (KeyPart | readonly KeyPart[])[];

export interface CacheOptions {
  /** Capacity in entries. The least recently used one is evicted. */
  max: number;
  /** Lifetime of an entry in milliseconds. */
  ttl: number;
  allowStale?: boolean;
}

/** A read-through cache. Falsy values (false, 0, "") count as missing, and concurrent reads each fetch. */
export class CacheService<Value extends {}> {
  private readonly cache: LRUCache<string, Value>;

  constructor(options: CacheOptions) {
    // The cache's default clock stops while a phone sleeps.
    this.cache = new LRUCache({ allowStale: false, perf: Date, ...options });
  }

  get(key?: CacheKey): Value | undefined {
    return this.cache.get(this.stringifyKey(key));
  }

  set(key: CacheKey, value: Value): void {
    this.cache.set(this.stringifyKey(key), value);
  }

  remove(key?: CacheKey): void {
    this.cache.delete(this.stringifyKey(key));
  }

  clear(): void {
    this.cache.clear();
  }

  stringifyKey(key?: CacheKey): string {
    return Array.isArray(key) ? key.join('|') : String(key ?? '');
  }

  getOrFetch(key: CacheKey, fetch: () => Observable<Value>): Observable<Value> {
    return defer(() => {
      const cached = this.get(key);
      if (cached) return of(cached);
      return fetch().pipe(
        first(),
        tap((value) => this.set(key, value)),
      );
    });
  }

  /** Emits the values in the order of their keys, omitting those that are neither cached nor fetched. */
  getOrFetchMany<Key extends CacheKey>(
    keys: readonly Key[],
    fetch: (missingKeys: Key[]) => Observable<Value[]>,
    keyOf: (value: Value) => CacheKey,
  ): Observable<Value[]> {
    return defer(() => {
      const found: Value[] = [];
      const missing: Key[] = [];
      for (const key of keys) {
        const cached = this.get(key);
        if (cached) found.push(cached);
        else missing.push(key);
      }

      const fetched$ = missing.length > 0 ? fetch(missing).pipe(first()) : of([]);
      return fetched$.pipe(
        map((fetched) => {
          for (const value of fetched) this.set(keyOf(value), value);
          const values = new Map(
            [...found, ...fetched].map((value) => [this.stringifyKey(keyOf(value)), value]),
          );
          return keys
            .map((key) => values.get(this.stringifyKey(key)))
            .filter((value): value is Value => !!value);
        }),
      );
    });
  }
}
