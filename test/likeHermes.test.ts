const time = Date.UTC(2026, 5, 5, 7, 30);

describe.each([
  ['real timers', () => {}],
  ['fake timers', () => jest.useFakeTimers()],
  ['real timers after fake ones', () => jest.useFakeTimers().useRealTimers()],
])('with %s', (_, setUp) => {
  it.each([
    ['2026-06-05T03:30:00-04:00', time],
    ['Fri, 05 Jun 2026 07:30:00 GMT', time],
    ['2026-06-05T07:30Z', time],
    ['2026-06-05T07:30:00.5649Z', time + 564],
    ['2026-06-05', Date.UTC(2026, 5, 5)],
    ['2026-06-05 07:30', new Date(2026, 5, 5, 7, 30).getTime()],
    // Too much counts on.
    ['2025-18-05T06:90:00.0Z', time],
    ['2026-06-04T31:30:00.000+00:00', time],
    ['01-05-2026', Date.parse('0006-11-16')],
    ['-1', Date.parse('-000001-01-01')],
    ['6/5/2026, 7:30:00 AM', Number.NaN],
    ['2026/06/05', Number.NaN],
  ])('%s is read as %d', (text, expected) => {
    setUp();
    expect([new Date(text).getTime(), Date.parse(text)]).toEqual([expected, expected]);
  });
});
