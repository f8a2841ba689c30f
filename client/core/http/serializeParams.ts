import { stringify } from 'qs';

/** `{ ids: ['3', '5'], q: null }` becomes `ids%5B0%5D=3&ids%5B1%5D=5&q=`; what is absent or empty leaves no trace. */
export const serializeParams = (params: object | undefined): string => stringify(params);
