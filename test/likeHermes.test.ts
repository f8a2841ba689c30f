const time = Date.UTC(2026, 5, 5, 7, 30);

describe.each([
  ['real timers', () => {}],
  ['fake timers', () => jest.useFakeTimers()],
  ['real timers after fake ones', () => jest.useFakeTimers().useRealTimers()],
])('with %s', (_, setUp) => {
  it.each([
    ['2026-06-05T03:30:00-04:00', time],
    ['Fri, 05 Jun 2026 07:30:00 GMT', time],
    ['6/5/2026, 7:30:00 AM', Number.NaN],
    ['2026/06/05', Number.NaN],
  ])('%s is read as %d', (text, expected) => {
    setUp();
    expect([new Date(text).getTime(), Date.parse(text)]).toEqual([expected, expected]);
  });
});
