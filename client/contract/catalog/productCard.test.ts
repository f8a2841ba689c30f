/*
 * Checks that a category query may carry an id, a path map or neither, that an empty id counts as
 * none, and that both together give the refinement's message.
 */
import { ProductCardCategorySchema } from './productCard';

test.each([
  [{}, undefined],
  [{ categoryId: 'C31018' }, undefined],
  [{ categoryId: '', categoryPathMap: 'C1002>C20136' }, undefined],
  [
    { categoryId: 'C31018', categoryPathMap: 'C1002>C20136' },
    'Only one or none of categoryId and categoryPathMap should be passed',
  ],
])('the query %j: %s', (query, message) => {
  expect(ProductCardCategorySchema.safeParse(query).error?.issues[0]?.message).toBe(message);
});
