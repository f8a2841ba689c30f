/*
 * Serves the password routes: looking up an account for a reset, issuing and decoding a reset key,
 * and setting a new password by key, by login code or by the old password. The key flow runs
 * through world.users.resetKeys, which maps a key to an email address, and the helpers at the
 * bottom turn a failed lookup into an ApiError. The two routes for logged-in members start from
 * memberOf and answer with toPasswordUpdate instead of an empty 204. Each handler does its checks
 * first and calls setPassword only after them.
 */
import {
  ChallengeVerifyRequestCredentialsSchema,
  ChangeUserPasswordRequestSchema,
  CreateNewPasswordRequestSchema,
  DecodeResetKeyRequestSchema,
  type DecodeResetKeyResponse,
  type PasswordUpdateResponse,
  RequestPasswordResetRequestSchema,
  type RequestPasswordResetStatusResponse,
  ResetPasswordByKeyRequestSchema,
} from '@client/contract/customer/user';
import { AuthenticationError, BadRequestError, NotFoundError } from '@client/contract/errors/typedErrors';
import type { FastifyInstance } from 'fastify';
import { ApiError } from '../hosts/ApiError';
import { readInput } from '../hosts/readInput';
import { memberOf, tokenOf } from '../hosts/session';
import { checkPassword, setPassword } from '../world/account';
import type { World } from '../world/createWorld';
import type { User } from '../world/User';
import { closeSessionsOf, findRegisteredUser, startPasswordReset } from '../world/users';

/** Routes for resetting and changing passwords. */
export function passwordsArea(api: FastifyInstance) {
  api.post('/user/passwordResetStatus', ({ world, body }): RequestPasswordResetStatusResponse => {
    const { logonId } = readInput(ChallengeVerifyRequestCredentialsSchema, body, 'body');
    return { logonId, phoneNumber: userByEmail(world, logonId).account.phone };
  });

  api.post('/user/password/requestReset', ({ world, body }, reply) => {
    const { email } = readInput(RequestPasswordResetRequestSchema, body, 'body');
    startPasswordReset(world, userByEmail(world, email).account.email);
    return reply.code(204).send();
  });

  api.post('/user/passwordResetKey/decode', ({ world, body }): DecodeResetKeyResponse => {
    const { resetKey } = readInput(DecodeResetKeyRequestSchema, body, 'body');
    return { redirectUrl: '/web/ResetPasswordAction', email: emailByResetKey(world, resetKey) };
  });

  api.put('/user/passwordReset/key', ({ world, body }, reply) => {
    const { email, resetKey, logonPassword } = readInput(ResetPasswordByKeyRequestSchema, body, 'body');
    // An unknown key already throws inside emailByResetKey, and a key that belongs to another
    // address throws here with the same error. Both happen before anything is changed.
    if (emailByResetKey(world, resetKey) !== email) throw invalidKey();
    const user = userByEmail(world, email);
    setPassword(user.account, logonPassword);
    // Removing the key makes it work once: a second request with it ends in invalidKey. It goes
    // after setPassword, so the key survives if that call throws.
    world.users.resetKeys.delete(resetKey);
    closeSessionsOf(world, user);
    return reply.code(204).send();
  });

  // A user who logged in with a code sets a new password without the old one.
  api.put('/user/passwordReset/code', (request) => {
    const member = memberOf(request);
    // The set holds session tokens and not users, so a member who opened this session in another
    // way is refused even if a code opened a different one.
    if (!request.world.users.openedByCode.has(tokenOf(request) ?? '')) {
      throw new ApiError(AuthenticationError, 'Only a code allows this.');
    }
    setPassword(member.account, readInput(CreateNewPasswordRequestSchema, request.body, 'body').password);
    return toPasswordUpdate(member);
  });

  api.put('/user/password/change', (request) => {
    const member = memberOf(request);
    const { logonId, logonPassword, newPassword } = readInput(
      ChangeUserPasswordRequestSchema,
      request.body,
      'body',
    );
    // This compares object identity, so both lookups must yield the same User instance. An id that
    // belongs to nobody is refused in the same way.
    if (findRegisteredUser(request.world, logonId) !== member) {
      throw new ApiError(BadRequestError, 'This is not your account.');
    }
    // The result is not used, so a wrong old password can stop the change only by an exception.
    // The check must therefore stay ahead of setPassword.
    checkPassword(member.account, logonPassword, request.world.now());
    setPassword(member.account, newPassword);
    return toPasswordUpdate(member);
  });
}

const toPasswordUpdate = ({ userId, addressBook }: User): PasswordUpdateResponse => ({
  userId,
  addressId: addressBook.addresses.find((address) => address.isDefaultUserAddress)?.addressId ?? '',
});

function userByEmail(world: World, email: string) {
  const user = findRegisteredUser(world, email);
  if (!user) throw new ApiError(NotFoundError, `Nobody is registered as ${email}.`);
  return user;
}

function emailByResetKey(world: World, resetKey: string) {
  const email = world.users.resetKeys.get(resetKey);
  if (!email) throw invalidKey();
  return email;
}

const invalidKey = () => new ApiError(BadRequestError, 'This link is no good any more.');
