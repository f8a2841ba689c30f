/*
 * Exercises the loyalty routes through one test server: profiles and tiers, coupons, fuel
 * discounts, joining, and points for past purchases. A test logs in as a seeded user, sends
 * requests with that token and compares the answers. Many successful answers first go through the
 * client's contract schemas, so a wrong shape fails before any value is compared. Refusals arrive
 * as ordinary values with the error's `name`, which is why they are matched and not caught.
 */
import {
  GasRewardsBalanceSchema,
  GasRewardsConfigSchema,
  VelmoraCombineCouponsConfigSchema,
  type VelmoraCoupon,
  VelmoraCouponSchema,
  VelmoraProfileSchema,
  VelmoraVerifyResponseSchema,
} from '@client/contract/customer/loyalty';
import { verificationCode } from '../world/account';
import { keepOrder, type Order } from '../world/orders';
import { createGuest } from '../world/users';
import { testApi } from './testApi';

const api = testApi();
const getProfile = async (token: string) =>
  VelmoraProfileSchema.parse(await api.send('GET /velmora/profile', undefined, token));
const getCoupons = async (token: string) =>
  VelmoraCouponSchema.array().parse(await api.send('GET /velmora/coupons', undefined, token));

// The expected numbers hang together: 124 + 76 puts the next tier after Club at 200, and 124.63 +
// 175.37 puts the one after VIP at 300. Elite has no higher tier, so 0 remains. The 248 points of
// the club member are two for each of the 124 spent.
test.each([
  ['club', { tierName: 'Club', tierScore: 124, amountToNextTier: 76, pointsAvailable: 248 }],
  ['vip', { tierName: 'VIP', tierScore: 124.63, amountToNextTier: 175.37, spendToNextCouponReward: 190 }],
  ['elite', { tierName: 'Elite', tierScore: 812.4, amountToNextTier: 0, amountOfRedeemableCoupons: 2 }],
])('%s has the tier of what was spent', async (name, expected) => {
  expect(await getProfile(await api.logInAs(name))).toMatchObject(expected);
});

// The two refusals come from different steps: a guest is stopped before membership is looked at,
// while a registered user without a membership gets as far as the NotFoundError.
test('guests are kept out, and users who have not joined have no profile', async () => {
  for (const [token, name] of [
    [await api.logInGuest(), 'ForbiddenError'],
    [await api.logInAs('nonmember'), 'NotFoundError'],
  ]) {
    expect(await api.send('GET /velmora/profile', undefined, token)).toMatchObject({ name });
  }
});

test('rewards are combined when they are active, different and not worth too much', async () => {
  const token = await api.logInAs('vip');
  const config = await api.send('GET /velmora/coupons/combine/config', undefined, token);
  expect(VelmoraCombineCouponsConfigSchema.parse(config)).toEqual({
    enabled: true,
    tiers: ['VIP', 'Elite'],
    maxValue: 20,
  });
  const before = await getCoupons(token);
  // Comparing sets demands that the three statuses all occur and no other does. The refusal below
  // needs the redeemed coupon to exist.
  expect(new Set(before.map(({ status }) => status))).toEqual(new Set(['ACTIVE', 'EXPIRED', 'REDEEMED']));

  const combine = (...coupons: (VelmoraCoupon | undefined)[]) =>
    api.send('POST /velmora/coupons/combine', { coupons: coupons.map((coupon) => coupon?.code) }, token);
  // Returns the very object held in `before`, so two calls with the same value give the same
  // coupon. The filter at the end of the test relies on that identity.
  const find = (value: number, status = 'ACTIVE') =>
    before.find((coupon) => coupon.value === value && coupon.status === status);
  const refusal = { name: 'BadRequestError' };
  // One active coupon given twice must not count as 5 + 5.
  expect(await combine(find(5), find(5))).toMatchObject(refusal);
  expect(await combine(find(5), find(10, 'REDEEMED'))).toMatchObject(refusal);
  // Both are active and different, but 10 + 15 = 25 is above the maximum of 20.
  expect(await combine(find(10), find(15))).toMatchObject(refusal);

  const combined = VelmoraCouponSchema.parse(await combine(find(5), find(10)));
  expect(combined).toMatchObject({ value: 15, status: 'ACTIVE' });
  // The two used coupons must be gone, the others unchanged and in their old order, and the new
  // one last, since toEqual also compares positions.
  expect(await getCoupons(token)).toEqual([
    ...before.filter((coupon) => coupon !== find(5) && coupon !== find(10)),
    combined,
  ]);
});

test('discounts on fuel add up', async () => {
  const token = await api.logInAs('vip');
  GasRewardsConfigSchema.parse(await api.send('GET /velmora/gasRewards/config', undefined, token));
  const balance = GasRewardsBalanceSchema.parse(
    await api.send('GET /velmora/gasRewards/balance', undefined, token),
  );
  // toBe compares exactly. Adding 0.1 and 0.05 as floating-point numbers gives
  // 0.15000000000000002, which would fail here.
  expect(balance.combinedRewardAmount).toBe(0.15);
  expect(balance.promotions[0]?.expires).toMatch(/^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d$/);
  expect((await getProfile(await api.logInAs('club'))).gasRewards).toBeUndefined();
});

// The columns are user, route, code and expected error, where undefined means that joining
// succeeds. The same user `phonetaken` is refused a new profile but may link, because the phone
// number belongs to a member without an online account.
test.each([
  ['nonmember', 'profile', '000000', 'ForbiddenError'],
  ['phonetaken', 'profile', verificationCode, 'ConflictError'],
  ['mailtaken', 'profile', verificationCode, 'VelmoraEmailAlreadyTaken'],
  ['nonmember', 'link', verificationCode, 'VelmoraLinkError'],
  ['nonmember', 'profile', verificationCode, undefined],
  ['phonetaken', 'link', verificationCode, undefined],
])('%s joins by POST /velmora/%s with the code %s: %s', async (name, way, code, error) => {
  const token = await api.logInAs(name);
  const verification = { flowType: way === 'link' ? 'merge' : 'join', transferMethod: 'message' };
  VelmoraVerifyResponseSchema.parse(await api.send('POST /velmora/verify', verification, token));
  const response = await api.send(
    `POST /velmora/${way}`,
    { verificationCode: code, phoneType: 'Mobile' },
    token,
  );
  // A refused attempt ends here, as there is no membership to read afterwards.
  if (error) return expect(response).toMatchObject({ name: error });
  // The loyalty number in the answer must also show up in the user's own data, which proves that
  // the membership was stored on the account.
  expect(await api.send('GET /user', undefined, token)).toMatchObject(response as object);
  // No expect is needed: parsing throws if the new member has no valid profile.
  await getProfile(token);
});

test('verification needs a phone number', async () => {
  const verification = { flowType: 'join', transferMethod: 'message' };
  const response = await api.send('POST /velmora/verify', verification, await api.logInAs('nophone'));
  expect(response).toMatchObject({ name: 'VelmoraVerificationError' });
});

test('a member who opts out of messages sends no preference', async () => {
  const token = await api.logInAs('elite');
  const update = (body: object) => api.send('PUT /velmora/profile', body, token);
  await update({ communicationPreference: 'Text', phone: '5035550177' });
  expect(await getProfile(token)).toMatchObject({ communicationPreference: 'Text', phone: '5035550177' });
  // An empty body clears the preference but keeps the phone number, because the route falls back
  // to the stored value only for the phone.
  await update({});
  expect(await getProfile(token)).not.toHaveProperty('communicationPreference');
});

test('a receipt brings its points once, and enough points a reward', async () => {
  const token = await api.logInAs('elite');
  const before = await getProfile(token);
  // Gives a calendar date in UTC without a time. The route reads it as midnight, so its age is the
  // number of days plus the part of today that has passed: daysAgo(1) is between 1 and 2 days old
  // and thus too recent.
  const daysAgo = (days: number) => new Date(Date.now() - days * 86_400_000).toISOString().slice(0, 10);
  const claim = (pointOfSaleTransactionNumber: string, transactionDate: string) =>
    api.send(
      'POST /velmora/transactions/retroactive/instore',
      { storeNumber: '8211', pointOfSaleTransactionNumber, transactionDate, subtotal: 25.5 },
      token,
    );
  expect(await claim('1', daysAgo(1))).toMatchObject({ name: 'BadRequestError' });
  expect(await claim('1', daysAgo(60))).toMatchObject({ name: 'BadRequestError' });
  // The same receipt number was refused twice above and still works, since a refused date does not
  // mark the receipt as claimed.
  expect(await claim('1', daysAgo(10))).toHaveProperty('message');
  expect(await claim('1', daysAgo(10))).toMatchObject({ name: 'ConflictError' });

  const after = await getProfile(token);
  // A subtotal of 25.50 brings 51 points, and 500 points turn into one reward. A balance of 470,
  // for example, would become 521 and leave 21, so 470 + 51 - 21 = 500.
  expect(before.pointsAvailable + 51 - after.pointsAvailable).toBe(500);
  expect(after.amountOfRedeemableCoupons).toBe(before.amountOfRedeemableCoupons + 1);
});

test('an order that a guest placed brings its points to the member who claims it, also once', async () => {
  const token = await api.logInAs('vip');
  const ofMember = api.world.orders.get('111026617') as Order;
  // Copies the member's order under a new id, so that the amounts are known. It is kept for a
  // guest, who is not among the registered users searched by the route.
  const ofGuest = { ...ofMember, orderId: '9001' };
  keepOrder(api.world, createGuest(api.world), ofGuest);
  const { productSubtotal } = ofGuest.record;
  const claim = (transactionNumber: string, subtotal: number) =>
    api.send('POST /velmora/transactions/retroactive/online', { transactionNumber, subtotal }, token);

  // The member's own order earned its points when it was placed, so it conflicts without ever
  // having been claimed.
  expect(await claim(ofMember.orderId, productSubtotal)).toMatchObject({ name: 'ConflictError' });
  // A wrong subtotal is answered like an unknown order, and leaves the order open for the correct
  // claim that follows.
  expect(await claim('9001', productSubtotal + 1)).toMatchObject({ name: 'NotFoundError' });
  expect(await claim('9001', productSubtotal)).toHaveProperty('message');
  expect(await claim('9001', productSubtotal)).toMatchObject({ name: 'ConflictError' });
});
