/*
 * Creates or reuses a pricing state per visitor and returns it as a token that lasts an hour. The
 * store comes from a referral or else from the location, and the state is kept in
 * world.users.pricingStates under the user id.
 */
import { randomUUID } from 'node:crypto';
import {
  InitPricingStateRequestSchema,
  type InitPricingStateResult,
  type PricingStateInfo,
} from '@client/contract/commerce/pricingState';
import type { FastifyInstance } from 'fastify';
import { readInput } from '../hosts/readInput';
import { visitorOf } from '../hosts/session';
import { findStore, storesNear } from '../seed/stores';

const lifetimeSeconds = 60 * 60;

/**
 * Routes for the pricing state. All sandbox stores have the same prices, so this only exercises the app's
 * side.
 */
export function pricingStateArea(api: FastifyInstance) {
  api.post('/user/pricingState', (request): InitPricingStateResult => {
    const { world, body } = request;
    const userId = visitorOf(request)?.userId;
    const { location, referralStore, updateIfSourceIsMorePrecise } = readInput(
      InitPricingStateRequestSchema,
      body,
      'body',
    );
    const referral = referralStore && findStore(referralStore);
    // A referral that finds no store falls back to the nearest store, and store stays undefined if
    // there is no location either.
    const store = referral || (location && storesNear(location.latitude, location.longitude)[0]);

    const held = userId && world.users.pricingStates.get(userId);
    const state = held || { stateId: randomUUID(), storeId: store?.id };
    // A new state already has this store's id, so only a held state can count as updated.
    const isUpdated = updateIfSourceIsMorePrecise && store && store.id !== state.storeId;
    if (isUpdated) state.storeId = store.id;
    // Without a user id nothing is kept, so such a visitor gets a new stateId and the status
    // 'created' each time.
    if (userId) world.users.pricingStates.set(userId, state);
    return {
      status: !held ? 'created' : isUpdated ? 'updated' : 'reused',
      token: toJsonWebToken({
        stateId: state.stateId,
        userId,
        expiresAt: Math.floor(world.now() / 1000) + lifetimeSeconds,
      }),
    };
  });
}

/** Builds an unsigned token: the app only reads its payload. */
const toJsonWebToken = (info: PricingStateInfo) =>
  `${[{ alg: 'none', typ: 'JWT' }, info].map((part) => Buffer.from(JSON.stringify(part)).toString('base64url')).join('.')}.`;
