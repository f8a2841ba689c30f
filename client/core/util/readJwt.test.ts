import { readJwt } from './readJwt';

it('reads the payload, whatever its characters', () => {
  const payload = { userId: '1', name: 'Zoë ÿ¿>>>???' };
  const part = Buffer.from(JSON.stringify(payload)).toString('base64url');
  expect(part).toMatch(/[-_]/);
  expect(readJwt(`header.${part}.signature`)).toEqual(payload);
});

it.each([
  ['secret', 'it has no payload'],
  ['a..c', 'it has no payload'],
  ['a.se!cret.c', 'its payload is not Base64'],
  [`a.${btoa('secret')}.c`, 'its payload is no record'],
  [`a.${btoa('"secret"')}.c`, 'its payload is no record'],
])('refuses "%s" without quoting it', (token, message) => {
  expect(() => readJwt(token)).toThrow(new Error(message));
});
