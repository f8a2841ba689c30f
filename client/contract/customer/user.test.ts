import {
  AuthTokenSchema,
  CreateUserProfileRequestSchema,
  LoginRequestSchema,
  UpdateUserProfileRequestSchema,
  UserIdentitySchema,
} from './user';

const profile = {
  firstName: 'Ada',
  lastName: 'Miller',
  logonId: 'ada@example.com',
  logonPassword: 'secret',
  phone: '9195550142',
  receiveEmailPreference: true,
  receiveSMSPreference: false,
};
const address = { addressLine1: '12 Elm Street', city: 'Raleigh', state: 'NC', zipCode: '27601' };
const missing = (field: string) => `${field}: Invalid input: expected string, received undefined`;

test.each([
  ['no address', {}, undefined],
  ['a complete address', address, undefined],
  ['a city alone', { city: 'Raleigh' }, ['addressLine1', 'state', 'zipCode'].map(missing)],
  ['a country alone', { country: 'US' }, ['addressLine1', 'city', 'state', 'zipCode'].map(missing)],
  [
    'an address phone alone',
    { phone1: '9195550142' },
    ['addressLine1', 'city', 'state', 'zipCode'].map(missing),
  ],
  ['empty texts beside a city', { ...address, addressLine1: '', zipCode: '' }, undefined],
  ['an empty first name', { firstName: '' }, ['firstName: Missing or invalid first name']],
  ['an empty last name', { lastName: '' }, ['lastName: Missing or invalid last name']],
  ['a log-on id that is no e-mail address', { logonId: 'ada' }, ['logonId: Invalid email provided']],
  ['a nine-digit phone', { phone: '919555014' }, ['phone: Phone number is not valid']],
])('a new profile with %s', (_, change, faults) => {
  const { error } = CreateUserProfileRequestSchema.safeParse({ ...profile, ...change });
  expect(error?.issues.map(({ path, message }) => `${path}: ${message}`)).toEqual(faults);
});

test.each([
  [{}, true],
  [{ firstName: 'a'.repeat(128) }, true],
  [{ firstName: 'a'.repeat(129) }, false],
  [{ lastName: '' }, false],
])('a profile update %j is valid: %s', (update, valid) => {
  expect(UpdateUserProfileRequestSchema.safeParse(update).success).toBe(valid);
});

test.each([
  [{ mode: 'guest' }, true],
  [{ mode: 'user', logonId: 'ada@example.com', logonPassword: 'secret' }, true],
  [{ mode: 'user', logonId: 'ada@example.com' }, false],
  [{ mode: 'admin' }, false],
  [{}, false],
])('a login %j is valid: %s', (login, valid) => {
  expect(LoginRequestSchema.safeParse(login).success).toBe(valid);
});

test('an identity keeps its token, and may lack one', () => {
  const identity = { userId: '1', personalizationId: 'p' };
  expect(UserIdentitySchema.parse(identity)).toEqual(identity);
  expect(UserIdentitySchema.parse({ ...identity, token: 't' })).toEqual({ ...identity, token: 't' });
  expect(UserIdentitySchema.safeParse({ userId: '1', token: 't' }).success).toBe(false);
});

test('authentication data keeps what its record does not name', () => {
  const data = {
    userId: '1',
    userType: 'guest',
    personalizationId: 'p',
    token: 't',
    trustedToken: 'u',
    more: 1,
  };
  expect(AuthTokenSchema.parse(data)).toEqual(data);
});
