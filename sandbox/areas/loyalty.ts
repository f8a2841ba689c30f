/*
 * Serves the loyalty programme: reading and changing a membership, combining coupons, fuel
 * rewards, joining, and claiming points for past purchases. A handler typically finds the sender's
 * account, reads the input against a contract schema, and then leaves the calculation to the
 * functions of the world. The state is the membership object on the account, which handlers change
 * in place, so the next request sees the result. Joining is what puts that object there; until
 * then the routes that need a member answer with NotFoundError. Failures are thrown as ApiError
 * with a typed error from the contract.
 */
import {
  CreateInstoreRetroactiveTransactionRequestSchema,
  type CreateInstoreRetroactiveTransactionResponse,
  CreateOnlineRetroactiveTransactionRequestSchema,
  type CreateOnlineRetroactiveTransactionResponse,
  type GasRewardsBalance,
  type GasRewardsConfig,
  type VelmoraCombineCouponsConfig,
  VelmoraCombineCouponsRequestSchema,
  type VelmoraCoupon,
  VelmoraCreateProfileRequestSchema,
  VelmoraLinkProfileRequestSchema,
  type VelmoraProfile,
  type VelmoraSignUpResponse,
  VelmoraUpdateProfileRequestSchema,
  VelmoraVerifyRequestSchema,
  type VelmoraVerifyResponse,
} from '@client/contract/customer/loyalty';
import {
  BadRequestError,
  ConflictError,
  EmailAlreadyTakenError,
  ForbiddenError,
  NotFoundError,
  VelmoraLinkError,
  VelmoraVerificationError,
} from '@client/contract/errors/typedErrors';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { ApiError } from '../hosts/ApiError';
import { readInput } from '../hosts/readInput';
import { memberOf } from '../hosts/session';
import { storeMembers } from '../seed/people';
import { findStore } from '../seed/stores';
import { type Account, verificationCode } from '../world/account';
import type { World } from '../world/createWorld';
import {
  combineConfig,
  combineRewards,
  couponsOf,
  createMembership,
  earnedRewardValue,
  earnPoints,
  type Membership,
  pointsPerReward,
  readGasRewards,
  readMember,
  tierOf,
} from '../world/loyalty';
import { toCents, toDollars } from '../world/money';
import { newId } from '../world/newId';
import { seedMembership } from '../world/seedUsers';
import { registeredUsers } from '../world/users';

export function loyaltyArea(api: FastifyInstance) {
  api.get('/velmora/profile', (request): VelmoraProfile => {
    const { account, membership } = loyalMemberOf(request);
    return readMember(request.world, membership, account);
  });

  api.put('/velmora/profile', (request): VelmoraSignUpResponse => {
    const { membership } = loyalMemberOf(request);
    // A phone number left out falls back to the stored one. A preference left out stays undefined,
    // and Object.assign copies that undefined over the old value, so a default here would make
    // opting out impossible.
    const { communicationPreference, phone = membership.phone } = readInput(
      VelmoraUpdateProfileRequestSchema,
      request.body,
      'body',
    );
    // A member who opts out of all messages sends no preference.
    Object.assign(membership, { communicationPreference, phone });
    return { loyaltyNumber: membership.loyaltyNumber };
  });

  api.get('/velmora/coupons', (request): VelmoraCoupon[] =>
    couponsOf(request.world, loyalMemberOf(request).membership),
  );

  api.get('/velmora/coupons/combine/config', (request): VelmoraCombineCouponsConfig => {
    const { tiers, maxValue } = combineConfig;
    const { tierName } = tierOf(loyalMemberOf(request).membership);
    // Members of other tiers get the same limits with `enabled` false instead of an error. The
    // maximum is kept in cents and leaves as dollars.
    return { enabled: tiers.includes(tierName), tiers, maxValue: toDollars(maxValue) };
  });

  api.post('/velmora/coupons/combine', (request): VelmoraCoupon => {
    const { membership } = loyalMemberOf(request);
    const { coupons } = readInput(VelmoraCombineCouponsRequestSchema, request.body, 'body');
    const combined = combineRewards(request.world, membership, coupons);
    // An empty result stands for any reason not to combine, such as one coupon given twice, a
    // redeemed one, or 10 + 15 exceeding the limit of 20.
    if (!combined) throw new ApiError(BadRequestError, 'These rewards cannot be combined.');
    return combined;
  });

  // Needs no member, unlike the balance below, because the values are the same for everyone.
  api.get(
    '/velmora/gasRewards/config',
    (): GasRewardsConfig => ({
      velmoBucksAmount: toDollars(earnedRewardValue),
      rewardAmount: 0.05,
      pointsEarned: pointsPerReward,
    }),
  );

  api.get(
    '/velmora/gasRewards/balance',
    (request): GasRewardsBalance => readGasRewards(request.world, loyalMemberOf(request).membership),
  );

  joiningRoutes(api);
  receiptRoutes(api);
}

/**
 * These routes use memberOf and not loyalMemberOf, since the sender has an account but usually no
 * membership yet. Creating and linking are opposites: both look for the account's phone number
 * among the members, and the first refuses when it is found, the second when it is not.
 */
function joiningRoutes(api: FastifyInstance) {
  api.post('/velmora/verify', (request): VelmoraVerifyResponse => {
    const { email, phone } = memberOf(request).account;
    const verification = readInput(VelmoraVerifyRequestSchema, request.body, 'body');
    if (!phone) throw new ApiError(VelmoraVerificationError, 'Your account has no phone number.');
    // The flow and transfer method are repeated from the validated body, next to the contact
    // details of the account.
    return { status: 'Success', email, phone, ...verification };
  });

  api.post('/velmora/profile', (request): VelmoraSignUpResponse => {
    const { world, body } = request;
    const { account } = memberOf(request);
    checkVerificationCode(readInput(VelmoraCreateProfileRequestSchema, body, 'body').verificationCode);
    const members = membersOf(world);
    // The phone number is compared before the e-mail address, so an account that matches on both
    // gets the ConflictError.
    if (members.some(({ phone }) => phone === account.phone)) {
      throw new ApiError(ConflictError, 'There is already a member with this phone number.');
    }
    if (members.some(({ email }) => email === account.email)) {
      throw new ApiError(EmailAlreadyTakenError, 'There is already a member with this e-mail address.');
    }
    return join(account, createMembership(`7${newId(world)}`, account.phone));
  });

  api.post('/velmora/link', (request): VelmoraSignUpResponse => {
    const { account } = memberOf(request);
    checkVerificationCode(readInput(VelmoraLinkProfileRequestSchema, request.body, 'body').verificationCode);
    // Linked members come first in the list, so if a number occurs twice, the member that already
    // has an account is found and linking is refused.
    const member = membersOf(request.world).find(({ phone }) => phone === account.phone);
    if (!member) throw new ApiError(VelmoraLinkError, 'There is no member with this phone number.');
    if (member.isLinked) throw new ApiError(ConflictError, 'This member has another account.');
    // Once the membership is on the account, membersOf lists it as linked and leaves out the
    // store's entry with the same loyalty number.
    return join(account, member.membership);
  });
}

/** Routes for claiming points for past purchases. */
function receiptRoutes(api: FastifyInstance) {
  api.post(
    '/velmora/transactions/retroactive/online',
    (request): CreateOnlineRetroactiveTransactionResponse => {
      const { world, body } = request;
      const member = loyalMemberOf(request);
      const { transactionNumber, subtotal } = readInput(
        CreateOnlineRetroactiveTransactionRequestSchema,
        body,
        'body',
      );
      // Looks for the registered user who holds the order. This has to come before world.orders is
      // read, because loading the registered users also creates the seeded orders.
      const buyer = [...registeredUsers(world).values()].find(({ orders }) =>
        orders.some(({ orderId }) => orderId === transactionNumber),
      );
      // Orders placed while logged in earn their points immediately.
      if (buyer?.userId === member.userId) throw alreadyClaimed();
      // Three cases end here alike: the order belongs to another registered user, it does not
      // exist, or its subtotal differs. For a missing order the left side is undefined, which
      // never equals the subtotal.
      if (buyer || world.orders.get(transactionNumber)?.record.productSubtotal !== subtotal) {
        throw new ApiError(NotFoundError, 'No guest has placed such an order.');
      }
      claimReceipt(world, member.membership, transactionNumber, subtotal);
      return { message: 'Online Transaction Successfully Created' };
    },
  );

  api.post(
    '/velmora/transactions/retroactive/instore',
    (request): CreateInstoreRetroactiveTransactionResponse => {
      const { world, body } = request;
      const { membership } = loyalMemberOf(request);
      const { storeNumber, pointOfSaleTransactionNumber, transactionDate, subtotal } = readInput(
        CreateInstoreRetroactiveTransactionRequestSchema,
        body,
        'body',
      );
      // The sandbox has no cash registers, so it accepts any receipt from an existing store.
      if (!findStore(storeNumber)) throw new ApiError(NotFoundError, `There is no store ${storeNumber}.`);
      // The age is in days and may have a fraction, as a plain date counts from midnight UTC. At
      // noon UTC, a purchase dated ten days ago is 10.5 days old and passes, while yesterday's is
      // 1.5 and does not. A date that cannot be parsed gives NaN, which fails both comparisons and
      // is therefore refused by the negated condition.
      const age = (world.now() - Date.parse(transactionDate)) / (24 * 60 * 60 * 1000);
      // One day of slack on either side, because the purchase has its own time zone.
      if (!(age > 2 && age < 47)) {
        throw new ApiError(BadRequestError, 'The purchase must be 3 to 45 days ago.');
      }
      // The store is part of the key because two stores may use the same transaction number. The
      // date is not, so the same receipt with another date still counts as claimed.
      claimReceipt(world, membership, `${storeNumber}/${pointOfSaleTransactionNumber}`, subtotal);
      return { message: 'InStore Transaction Successfully Created' };
    },
  );
}

/**
 * Both kinds of receipt end here, after their own checks. The set belongs to the membership and is
 * checked before any points are added, so repeating a request cannot earn twice. Points are
 * calculated from cents: 25.50 is passed on as 2550.
 */
function claimReceipt(world: World, membership: Membership, receipt: string, subtotal: number) {
  if (membership.claimedReceipts.has(receipt)) throw alreadyClaimed();
  membership.claimedReceipts.add(receipt);
  earnPoints(world, membership, toCents(subtotal));
}

/**
 * Builds a new error for each refusal; the callers throw it.
 */
const alreadyClaimed = () => new ApiError(ConflictError, 'This purchase has brought its points already.');

/** Returns the loyalty member who sent the request. */
function loyalMemberOf(request: FastifyRequest) {
  // Refuses guests itself, so the check below concerns only users with an account.
  const user = memberOf(request);
  const { membership } = user.account;
  if (!membership) throw new ApiError(NotFoundError, 'You have not joined the programme.');
  // Repeats the membership at the top level, where its type no longer includes undefined, so that
  // handlers need no check of their own.
  return { ...user, membership };
}

/** Returns all members, including those without an online account. */
function membersOf(world: World) {
  // Accounts without a membership yield an empty list and so disappear. The phone number is taken
  // from the membership, which the member can change, and the e-mail address from the account.
  const linked = [...registeredUsers(world).values()].flatMap(({ account: { email, membership } }) =>
    membership ? [{ email, phone: membership.phone, membership, isLinked: true }] : [],
  );
  // Store members who have linked an account are already in the first list. Without this
  // comparison by loyalty number they would appear a second time as unlinked.
  const numbers = linked.map(({ membership }) => membership.loyaltyNumber);
  const others = storeMembers.filter(({ membership }) => !numbers.includes(membership.loyaltyNumber));
  return [
    ...linked,
    ...others.map(({ email, phone, membership }) => ({
      email,
      phone,
      membership: seedMembership(world, membership, phone),
      isLinked: false,
    })),
  ];
}

/**
 * Runs before the members are searched, so a wrong code gives ForbiddenError even where the phone
 * number would have caused a conflict.
 */
function checkVerificationCode(code: string) {
  if (code !== verificationCode) throw new ApiError(ForbiddenError, 'This is not the code.');
}

/**
 * Completes both ways of joining. The account keeps the object itself, so later changes to the
 * membership are visible through the account.
 */
function join(account: Account, membership: Membership): VelmoraSignUpResponse {
  account.membership = membership;
  return { loyaltyNumber: membership.loyaltyNumber };
}
