import {
  VelmoraCombineCouponsRequestSchema,
  VelmoraCreateIdentityRequestSchema,
  VelmoraProfileSchema,
} from './loyalty';

test.each([[[]], [['A']]])('coupons %j are too few to combine', (coupons) => {
  expect(VelmoraCombineCouponsRequestSchema.safeParse({ coupons }).error?.issues).toMatchObject([
    { message: 'No or insufficient number of coupons to combine specified' },
  ]);
});

test('two coupons can be combined, equal codes too', () => {
  expect(VelmoraCombineCouponsRequestSchema.safeParse({ coupons: ['A', 'A'] }).success).toBe(true);
});

test.each([
  [1, false],
  [2, true],
  [100, true],
  [101, false],
])('names of %i characters are valid for a new identity: %s', (length, valid) => {
  const identity = {
    firstName: 'a'.repeat(length),
    lastName: 'Miller',
    mobilePhone: '9195550142',
    emailAddress: 'ada@example.com',
    zip: '27601-1234',
    emailOptin: true,
    textOptin: false,
  };
  const swapped = { ...identity, firstName: identity.lastName, lastName: identity.firstName };
  expect(VelmoraCreateIdentityRequestSchema.safeParse(identity).success).toBe(valid);
  expect(VelmoraCreateIdentityRequestSchema.safeParse(swapped).success).toBe(valid);
});

test('a member can have no redeemable coupon, but not fewer', () => {
  const { amountOfRedeemableCoupons } = VelmoraProfileSchema.shape;
  expect(amountOfRedeemableCoupons.safeParse(0).success).toBe(true);
  expect(amountOfRedeemableCoupons.safeParse(-1).success).toBe(false);
});
