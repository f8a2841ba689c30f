const { format } = require('node:util');

// The HTML renderer measures the time between updates, so on a fake clock it warns about every first render.
const timedByTheClock = /causing costly tree rerenders/;
// Some routes take callbacks as params, which is safe because the navigation state is never stored.
const callbackInParams = /Non-serializable values were found in the navigation state/;

// Console warnings and errors fail the test. A test that expects one replaces the spy's implementation.
let messages = [];
beforeEach(() => {
  messages = [];
  for (const level of ['error', 'warn']) {
    jest.spyOn(console, level).mockImplementation((...values) => messages.push(format(...values)));
  }
});
afterEach(() => {
  jest.useRealTimers();
  messages = messages.filter((message) => !timedByTheClock.test(message) && !callbackInParams.test(message));
  if (messages.length > 0) throw new Error(`The console was used:\n${messages.join('\n')}`);
});
