import { parseUrl } from './parseUrl';

it('collects the values of a repeated parameter in a list', () => {
  expect(parseUrl('/a?x=&y=2&x=3&x=4&constructor=5').query).toEqual({
    x: ['', '3', '4'],
    y: '2',
    constructor: '5',
  });
});

it('does not search the whole query once for each parameter', () => {
  const searches = (['get', 'getAll', 'has'] as const).map((name) =>
    jest.spyOn(URLSearchParams.prototype, name),
  );
  const link = `/a?${Array.from({ length: 12_000 }, (_, index) => `p${index}=1`).join('&')}`;
  expect(Object.keys(parseUrl(link).query)).toHaveLength(12_000);
  expect(searches.map(({ mock }) => mock.calls.length)).toEqual([0, 0, 0]);
});
