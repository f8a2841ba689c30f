import { ChallengeRequestSchema, PasswordValidationRulesSchema } from './password';

test.each([
  [{}, true],
  [{ logonIdMismatch: { enabled: true } }, true],
  [{ logonIdMismatch: { enabled: false } }, false],
  [{ minSpecialCharacters: { characters: '!?', min: 1 } }, true],
  [{ minSpecialCharacters: { characters: '!?' } }, false],
])('password rules %j are valid: %s', (rules, valid) => {
  expect(PasswordValidationRulesSchema.safeParse(rules).success).toBe(valid);
});

test('a challenge request tidies the log-on id', () => {
  expect(ChallengeRequestSchema.parse({ logonId: ' Ada@Example.com ', transferMethod: 'call' })).toEqual({
    logonId: 'ada@example.com',
    transferMethod: 'call',
  });
});
