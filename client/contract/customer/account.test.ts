import { CreateAccountRequestSchema, FindAccountResponseSchema } from './account';

test('a new account opts into e-mail and out of text messages by default', () => {
  const request = {
    firstName: 'Ada',
    lastName: 'Miller',
    zipCode: '27601',
    phone: '9195550142',
    emailAddress: 'ada@example.com',
    password: 'secret',
  };
  expect(CreateAccountRequestSchema.parse(request)).toEqual({
    ...request,
    textOptIn: false,
    emailOptIn: true,
  });
});

test('a search that succeeds found at least one account', () => {
  expect(FindAccountResponseSchema.safeParse({ accounts: [] }).success).toBe(false);
});
