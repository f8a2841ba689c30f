const { format } = require('node:util');

// A warning in a test is a fault nobody has looked at yet. A test that expects one takes the spy over.
let said = [];
beforeEach(() => {
  said = [];
  for (const level of ['error', 'warn']) {
    jest.spyOn(console, level).mockImplementation((...values) => said.push(format(...values)));
  }
});
afterEach(() => {
  jest.useRealTimers();
  if (said.length > 0) throw new Error(`The console was used:\n${said.join('\n')}`);
});
