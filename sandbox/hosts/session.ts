import { AuthenticationError, ForbiddenError } from '@client/contract/errors/typedErrors';
import type { FastifyRequest } from 'fastify';
import type { User } from '../world/User';
import { type Member, userByToken } from '../world/users';
import { ApiError } from './ApiError';

/** The bearer token as sent, good or not. */
export const tokenOf = ({ headers }: FastifyRequest) => headers.authorization?.replace(/^Bearer +/i, '');

/** The user behind the request, or undefined when it carries no token. A token that is no good is refused. */
export function visitorOf(request: FastifyRequest): User | undefined {
  const token = tokenOf(request);
  return token ? userOf(request) : undefined;
}

/** The user behind the request, guest or not. The app logs in again when this refuses. */
export function userOf(request: FastifyRequest): User {
  const user = userByToken(request.world, tokenOf(request) ?? '');
  if (!user) throw new ApiError(AuthenticationError, 'The session has ended.');
  return user;
}

/** The registered user behind the request; refuses guests. */
export function memberOf(request: FastifyRequest): Member {
  const user = userOf(request);
  if (!isMember(user)) throw new ApiError(ForbiddenError, 'Only registered users can do this.');
  return user;
}

const isMember = (user: User): user is Member => user.account !== undefined;
