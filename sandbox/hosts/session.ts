import { AuthenticationError, ForbiddenError } from '@client/contract/errors/typedErrors';
import type { FastifyRequest } from 'fastify';
import type { User } from '../world/User';
import { type Member, userByToken } from '../world/users';
import { ApiError } from './ApiError';

/** Returns the bearer token as sent, valid or not. */
export const tokenOf = ({ headers }: FastifyRequest) => headers.authorization?.replace(/^Bearer +/i, '');

/** Returns the request's user, or undefined when it has no token. Throws for an invalid token. */
export function visitorOf(request: FastifyRequest): User | undefined {
  const token = tokenOf(request);
  return token ? userOf(request) : undefined;
}

/** Returns the request's user, guest or registered. When this throws, the app logs in again. */
export function userOf(request: FastifyRequest): User {
  const user = userByToken(request.world, tokenOf(request) ?? '');
  if (!user) throw new ApiError(AuthenticationError, 'The session has ended.');
  return user;
}

/** Returns the request's registered user. Throws for guests. */
export function memberOf(request: FastifyRequest): Member {
  const user = userOf(request);
  if (!isMember(user)) throw new ApiError(ForbiddenError, 'Only registered users can do this.');
  return user;
}

const isMember = (user: User): user is Member => user.account !== undefined;
