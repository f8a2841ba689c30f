/*
 * Opens and closes sessions, registers members, changes profiles and preferences, and lets a
 * member in by a code instead of a password. The ways of becoming a member's session all end in
 * logIn, which first moves over the data of a calling guest and then has identify open a session.
 * The checks of password, code or e-mail address come before that and throw, so a refused request
 * opens no session. Users, challenges and sessions live in the world object of the request.
 */
import { AddressInputSchema } from '@client/contract/customer/address';
import {
  type ChallengeRequested,
  ChallengeRequestSchema,
  ChallengeResponseSchema,
} from '@client/contract/customer/password';
import {
  CheckUserExistenceRequestSchema,
  type CheckUserExistenceResponse,
  CreateUserProfileRequestSchema,
  type Identity,
  LoginRequestSchema,
  type PushNotificationPreference,
  SetPushNotificationPreferenceRequestSchema,
  UpdateUserProfileRequestSchema,
  type UserProfile,
} from '@client/contract/customer/user';
import { UserType } from '@client/contract/customer/userEnums';
import {
  BadRequestError,
  LogonIdAlreadyExistsError,
  NotFoundError,
  UserHasNoPhoneNumberError,
} from '@client/contract/errors/typedErrors';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { ApiError } from '../hosts/ApiError';
import { readInput } from '../hosts/readInput';
import { memberOf, tokenOf, userOf } from '../hosts/session';
import { checkCode, checkNewPassword, checkPassword } from '../world/account';
import { addAddress } from '../world/addressBook';
import type { World } from '../world/createWorld';
import { newId } from '../world/newId';
import type { User } from '../world/User';
import {
  changeEmail,
  closeSession,
  createGuest,
  findRegisteredUser,
  type Member,
  openSession,
  registerUser,
  startChallenge,
  takeOverGuest,
  userByToken,
} from '../world/users';

/** Routes for logging in and out, registering, and the profile. */
export function identityArea(api: FastifyInstance) {
  api.post('/auth', (request): Identity => {
    const { world, body } = request;
    const login = readInput(LoginRequestSchema, body, 'body');
    // Creates a new guest on each call, whatever token the request carries.
    if (login.mode === 'guest') return identify(world, createGuest(world));

    const user = findRegisteredUser(world, login.logonId);
    if (!user) throw new ApiError(BadRequestError, 'That is not right. Please try again.');
    // Throws on refusal, so it must come before logIn, which moves guest data and opens a session.
    // The time is passed in from the world's clock, which lets tests move it.
    checkPassword(user.account, login.logonPassword, world.now());
    return logIn(request, user);
  });

  api.post('/logout', (request) => {
    closeSession(request.world, tokenOf(request) ?? '');
    return {};
  });

  api.post('/user', (request): Identity => {
    const { world, body } = request;
    const newUser = readInput(CreateUserProfileRequestSchema, body, 'body');
    const { logonId, logonPassword, firstName, lastName, phone } = newUser;
    // Both checks come before registerUser, so a taken address or a refused password leaves no
    // account behind.
    if (findRegisteredUser(world, logonId)) throw emailTaken();
    checkNewPassword(logonPassword);
    const user = registerUser(world, {
      email: logonId.toLowerCase(),
      password: logonPassword,
      firstName,
      lastName,
      phone,
      receiveEmailPreference: newUser.receiveEmailPreference,
      receiveSMSPreference: newUser.receiveSMSPreference,
      failedAttempts: 0,
    });
    // A user who registers after an order sends an address too.
    const { data: address } = AddressInputSchema.safeParse({
      phone1: phone,
      email1: logonId,
      isPayPalAddress: false,
      ...newUser,
      isDefaultUserAddress: true,
    });
    // When the request lacks the fields of an address, safeParse gives no data and the account
    // starts without one. Adding it before logIn puts it into the address book ahead of whatever
    // comes from the guest.
    if (address) addAddress(user.addressBook, newId(world), address);
    return logIn(request, user);
  });

  api.get('/user', (request) => toProfile(userOf(request)));

  api.patch('/user', (request): UserProfile => {
    const user = memberOf(request);
    const { email, ...changes } = readInput(UpdateUserProfileRequestSchema, request.body, 'body');
    if (email && email.toLowerCase() !== user.account.email) {
      if (findRegisteredUser(request.world, email)) throw emailTaken();
      changeEmail(request.world, user, email);
    }
    // The e-mail address is not among these changes, as it has to go through changeEmail. This
    // comes last, so a taken address leaves the other fields unchanged too.
    Object.assign(user.account, changes);
    return toProfile(user);
  });

  api.post('/user/checkExistence', ({ world, body }): CheckUserExistenceResponse => {
    const { email } = readInput(CheckUserExistenceRequestSchema, body, 'body');
    return { email, isRegistered: findRegisteredUser(world, email) !== undefined };
  });

  api.post('/user/challengeRequest', ({ world, body }): ChallengeRequested => {
    const { logonId, transferMethod } = readInput(ChallengeRequestSchema, body, 'body');
    const account = findRegisteredUser(world, logonId)?.account;
    if (!account) throw new ApiError(NotFoundError, `Nobody is registered as ${logonId}.`);
    if (!account.phone) throw new ApiError(UserHasNoPhoneNumberError, 'This account has no phone number.');
    // Of the number only the last two digits are sent, such as 88 for 6145550188. The challenge is
    // tied to the account's e-mail address, which the response handler compares.
    return {
      logonId,
      transferMethod,
      phoneNumber: account.phone.slice(-2),
      challengeId: startChallenge(world, account.email),
    };
  });

  api.post<{ Params: { challengeId: string } }>(
    '/user/challengeResponse/:challengeId',
    (request): Identity => {
      const { world, params, body } = request;
      const { logonId, validationCode } = readInput(ChallengeResponseSchema, body, 'body');
      const email = world.users.challenges.get(params.challengeId);
      // The id alone is not enough: the logonId must also match the address the challenge was
      // started for, apart from letter case and outer spaces. An unknown id gives undefined, which
      // matches nothing.
      const user = email === logonId.trim().toLowerCase() && findRegisteredUser(world, email);
      if (!user) throw new ApiError(BadRequestError, 'There is no such request for a code.');
      checkCode(user.account, validationCode, world.now());
      // Reached only if checkCode did not throw, so a wrong code can be followed by another try,
      // while a right one works once.
      world.users.challenges.delete(params.challengeId);
      const identity = logIn(request, user);
      // Remembers that this session was opened by a code and not by a password.
      world.users.openedByCode.add(identity.token);
      return identity;
    },
  );

  api.get(
    '/user/notificationPreference/push',
    (request): PushNotificationPreference => ({
      shouldReceivePushNotifications: userOf(request).shouldReceivePushNotifications,
    }),
  );

  api.put('/user/notificationPreference/push', (request): PushNotificationPreference => {
    const preference = readInput(SetPushNotificationPreferenceRequestSchema, request.body, 'body');
    // Uses userOf, not memberOf, because guests have this preference too.
    Object.assign(userOf(request), preference);
    return preference;
  });
}

/**
 * Opens a new session each time it is called, so call it once per reply.
 */
const identify = (world: World, user: User): Identity => ({
  token: openSession(world, user),
  userId: user.userId,
  personalizationId: user.personalizationId,
});

/** Logs a member in, and moves the calling guest's data to the account. */
function logIn(request: FastifyRequest, user: Member): Identity {
  // An invalid token is not an error here: it may be why the app is logging in.
  const visitor = userByToken(request.world, tokenOf(request) ?? '');
  // Only a guest's data is moved. If the token belongs to another member, that member's data stays
  // where it is.
  if (visitor && !visitor.account) takeOverGuest(request.world, user, visitor);
  return identify(request.world, user);
}

/**
 * Users without an account are guests, and their profile is just the id and the type. For a member
 * without a membership, loyaltyNumber is undefined.
 */
function toProfile({ userId, account }: User): UserProfile {
  if (!account) return { userId, type: UserType.GUEST };
  const { email, phone, firstName, lastName, receiveEmailPreference, receiveSMSPreference } = account;
  return {
    userId,
    type: UserType.REGISTERED,
    email,
    phone,
    firstName,
    lastName,
    receiveEmailPreference,
    receiveSMSPreference,
    loyaltyNumber: account.membership?.loyaltyNumber,
  };
}

/**
 * A function, so that each refusal creates its own error where it is thrown.
 */
const emailTaken = () =>
  new ApiError(LogonIdAlreadyExistsError, 'There is already an account with this e-mail address.');
