import { GenericProductSearchRequestSchema, ProductSearchRequestSchema } from './search';

/** The own field of each kind of query, from the one that wins over all others down. */
const kinds = {
  products: '5140994,20420611',
  term: 'oil filter',
  upc: '082617688963',
  categoryGroupId: '15696',
  categoryPath: 'A1002>A20149>C30639',
  brand: 'Pro',
  interchangePartNumber: '51-356',
};

test('a query is of the first kind that it has a field of', () => {
  const query: Record<string, string> = { ...kinds, zipCode: '60606' };
  for (const [field, value] of Object.entries(kinds)) {
    expect(ProductSearchRequestSchema.parse(query)).toEqual({ [field]: value, zipCode: '60606' });
    expect(GenericProductSearchRequestSchema.parse(query)).toEqual({ [field]: value });
    // An empty text counts as none.
    query[field] = '';
  }
  expect(ProductSearchRequestSchema.safeParse(query).success).toBe(false);
});

test('numbers and switches are read from text', () => {
  const parse = (fields: object) => ProductSearchRequestSchema.safeParse({ term: 'oil', ...fields });
  expect(parse({ offset: '0', count: '10', allowMultiSelect: 'false' }).data).toEqual({
    term: 'oil',
    offset: 0,
    count: 10,
    allowMultiSelect: false,
  });
  expect(parse({ offset: '-1' }).success).toBe(false);
});
