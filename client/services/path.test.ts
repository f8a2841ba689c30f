import { path } from './path';

it('puts each value in as one segment', () => {
  expect(path`/products/${'a/b?c=d#e %'}/answers/${7}`()).toBe('/products/a%2Fb%3Fc%3Dd%23e%20%25/answers/7');
  expect(path`/user/vehicles/${'...'}`()).toBe('/user/vehicles/...');
});

it.each(['.', '..'])('refuses "%s", which leads elsewhere, when the request is sent', (value) => {
  const url = path`/component/${value}`;
  expect(url).toThrow(expect.objectContaining({ name: 'ValidationError' }));
});
