import { AddSavedForLaterItemsRequestSchema } from './savedForLater';

test.each([
  [[], false],
  [[{ productId: '', quantity: 1 }], false],
  [[{ productId: '15650470', quantity: 0 }], false],
  [[{ productId: '15650470', quantity: 100 }], true],
])('%j can be saved for later: %s', (items, expected) => {
  expect(AddSavedForLaterItemsRequestSchema.safeParse({ items }).success).toBe(expected);
});
