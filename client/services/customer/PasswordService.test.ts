import { lastValueFrom } from 'rxjs';
import type { PasswordValidationRules } from '../../contract/customer/password';
import { BadCommunicationError } from '../../contract/errors/typedErrors';
import { scriptedAuth } from '../scriptedAuth';
import { PasswordService } from './PasswordService';

const call = 'GET /password/validationRules';
const special = (min: number, characters = '!#$^-]') => ({ minSpecialCharacters: { characters, min } });
const notLogonId = { logonIdMismatch: { enabled: true as const } };

it.each<[PasswordValidationRules, Record<string, boolean>]>([
  [{ minLength: 8 }, { sixsix: false, eighteig: true }],
  [{ minLetters: 2 }, { a1: false, ab1: true, aé1: false, Az: true }],
  [{ minDigits: 1 }, { ab: false, ab1: true, ab٣: false }],
  [special(2), { 'a!#': true, 'a!': false, 'a!!': true, 'a^]': true, 'a%&': false }],
  [special(1, ''), { 'a!': false }],
  [{ maxCharactersOccurrences: 2 }, { abab: true, abaca: false, aAaA: true, '': true }],
  [{ maxConsecutiveCharacters: 2 }, { aab: true, baaa: false, aAa: true, '': true }],
  [{ maxConsecutiveCharacters: 0 }, { a: false, '': true }],
  [
    { maxSequenceLength: 3 },
    { xabcx: true, xabcd: false, dcba: true, '1234': false, abCD: true, aceg: true },
  ],
  [{ maxSequenceLength: 1 }, { '9:': false, 'z{': false, a: true, '': true }],
  [notLogonId, { 'ada@mail.com': false, 'Ada@mail.com': true }],
])('rule %j', async (rules, passwords) => {
  const service = new PasswordService(scriptedAuth({ [call]: rules }));
  for (const [password, satisfied] of Object.entries(passwords)) {
    const results = await lastValueFrom(service.validatePassword(password, 'ada@mail.com'));
    expect([password, results]).toEqual([password, [{ id: Object.keys(rules)[0], satisfied }]]);
  }
});

it('returns the results in rule order, and none for a rule that only the server can check', async () => {
  const rules = { ...notLogonId, lastUsedPasswordsMismatch: 5, newRule: true, minDigits: 1, minLength: 2 };
  const service = new PasswordService(scriptedAuth({ [call]: rules }));
  expect(await lastValueFrom(service.validatePassword('a'))).toEqual([
    { id: 'logonIdMismatch', satisfied: true },
    { id: 'minDigits', satisfied: false },
    { id: 'minLength', satisfied: false },
  ]);
});

it('keeps the rules for a day, and no failure', async () => {
  jest.useFakeTimers();
  const failure = new BadCommunicationError();
  const auth = scriptedAuth({ [call]: failure });
  const service = new PasswordService(auth);
  const validate = () => lastValueFrom(service.validatePassword('a'));
  await expect(validate()).rejects.toBe(failure);

  auth.script[call] = {};
  const hour = 60 * 60 * 1000;
  for (const [wait, requests] of [
    [0, 2],
    [23 * hour, 2],
    [2 * hour, 3],
  ] as const) {
    jest.advanceTimersByTime(wait);
    auth.events$.next('logout');
    await validate();
    expect(auth.calls()).toHaveLength(requests);
  }
});
