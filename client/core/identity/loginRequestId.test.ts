import { compareRequestIds, generateRequestId } from './loginRequestId';

const credentials = { username: 'ann@example.com', password: 'Pa:ss wörd' };

it('makes a new id for each login, which its credentials alone match', () => {
  const id = generateRequestId(credentials) as string;
  expect(id).toMatch(/^sdk-[\da-f]{20}-4[\da-f]{3}---$/);
  expect(generateRequestId(credentials)).not.toBe(id);

  expect(compareRequestIds({ ...credentials, receivedRequestId: id })).toBe(true);
  expect(compareRequestIds({ ...credentials, password: 'other', receivedRequestId: id })).toBe(false);
  for (let index = 0; index < id.length; index++) {
    const changed = `${id.slice(0, index)}x${id.slice(index + 1)}`;
    expect(compareRequestIds({ ...credentials, receivedRequestId: changed })).toBe(false);
  }
});

it('keeps every second character of the first 24 of the digest, and the last eight', () => {
  // The MD5 digest of "ann:secret:4abc" is 15d1209bacf47b948b36e45387e11375.
  const receivedRequestId = 'sdk-1d29af7983e587e11375-4abc---';
  expect(compareRequestIds({ username: 'ann', password: 'secret', receivedRequestId })).toBe(true);
});

it.each(['', 'sdk-1234', 'sdk-1234--'])('matches nothing with "%s"', (receivedRequestId) => {
  expect(compareRequestIds({ ...credentials, receivedRequestId })).toBe(false);
});
