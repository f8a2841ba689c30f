import type { Paging } from '@client/contract/registry/PagingSchema';

/** Returns one page of a list, with its paging fields. */
export function readPage<Item>(items: Item[], { offset = 0, pageSize = 10 } = {}) {
  const paging: Paging = {
    totalResults: items.length,
    totalPages: Math.ceil(items.length / (pageSize || 1)),
    pageSize,
    currentPage: 1 + Math.floor(offset / (pageSize || 1)),
  };
  return { page: items.slice(offset, offset + pageSize), paging };
}
