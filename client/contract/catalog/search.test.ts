/*
 * Tests how raw query fields become a typed search request: which kind of query wins when several
 * fields are present, and how text turns into numbers and booleans.
 */
import { GenericProductSearchRequestSchema, ProductSearchRequestSchema } from './search';

/** The distinguishing field of each kind of query, in order of precedence. */
const kinds = {
  products: '5140994,20420611',
  term: 'oil filter',
  upc: '082617688963',
  categoryGroupId: '15696',
  categoryPath: 'A1002>A20149>C30639',
  brand: 'Pro',
  interchangePartNumber: '51-356',
};

test('a query is of the first kind whose field it has', () => {
  const query: Record<string, string> = { ...kinds, zipCode: '60606' };
  // Starts with all seven fields set and blanks the winner after each round, so the next field
  // must win: first products, then term, then upc.
  for (const [field, value] of Object.entries(kinds)) {
    expect(ProductSearchRequestSchema.parse(query)).toEqual({ [field]: value, zipCode: '60606' });
    expect(GenericProductSearchRequestSchema.parse(query)).toEqual({ [field]: value });
    // An empty string counts as absent.
    query[field] = '';
  }
  // All seven fields are blank by now, and a zipCode alone is not a query.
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
  // The offset has a minimum of 0.
  expect(parse({ offset: '-1' }).success).toBe(false);
});
