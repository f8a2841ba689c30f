import { stringify } from 'qs';

/**
 * `{ ids: ['3', '5'], q: null }` becomes `ids%5B0%5D=3&ids%5B1%5D=5&q=`. Undefined values and empty lists are
 * omitted.
 */
export const serializeParams = (params: object | undefined): string => stringify(params);
