import { uuid } from './uuid';

it.each(['with', 'without'])('makes ids of version 4 %s a source of random bytes', (source) => {
  if (source === 'without') jest.replaceProperty(globalThis, 'crypto', undefined as never);
  const ids = new Set(Array.from({ length: 100 }, uuid));
  expect(ids.size).toBe(100);
  for (const id of ids)
    expect(id).toMatch(/^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/);
  jest.restoreAllMocks();
});
