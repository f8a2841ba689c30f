import type { core } from 'zod';
import type { BadRequestError } from '../errors/typedErrors';
import { defaultHeaders } from './headers';

export type RouteTag =
  | 'Account'
  | 'Address'
  | 'Brake Bundle Bundler'
  | 'Cart'
  | 'Category'
  | 'Checkout'
  | 'Closest Store'
  | 'Component'
  | 'Config'
  | 'Deals'
  | 'Default Store'
  | 'Delivery'
  | 'Delivery Engine'
  | 'Digital Wallet'
  | 'ESpot'
  | 'Garage'
  | 'GiftCard'
  | 'Identity'
  | 'Internal Links'
  | 'Inventory'
  | 'Location'
  | 'Log'
  | 'Market Pricing'
  | 'Oil Bundle Builder'
  | 'OrderCreationRequests'
  | 'Orders'
  | 'Password'
  | 'PayPal'
  | 'ProductCards'
  | 'Products'
  | 'Recommendations'
  | 'Reviews'
  | 'SavedForLater'
  | 'Search'
  | 'SelfServiceBuilder'
  | 'ServerStatus'
  | 'Velmora'
  | 'Store'
  | 'Survey'
  | 'User'
  | 'Vehicles';

type RouteBody = core.$ZodType | undefined;

export interface RouteRequest<Body extends RouteBody = RouteBody> {
  /** The JSON body. */
  body?: Body;
  query?: core.$ZodType;
  /** The path parameters. */
  params?: core.$ZodType;
  /** By header name. */
  headers?: Record<string, core.$ZodType>;
}

/**
 * One API operation, as the API document describes it. Its method and path are in the service that calls it.
 */
export interface RouteDefinition<Body extends RouteBody = RouteBody> {
  request: RouteRequest<Body> & { body: Body };
  response: { schema: core.$ZodType; description?: string };
  /** Defaults to JSON. */
  responseMediaType?: 'text/plain';
  /** Shown in place of a query that is a union of alternatives. */
  documentationSchema?: { query: core.$ZodType };
  /** The errors that the operation may respond with. */
  errors: readonly (typeof BadRequestError)[];
  openapi: { summary: string; description?: string; tags: readonly RouteTag[]; deprecated?: boolean };
}

/**
 * Adds the common headers to a route; a route's own header overrides the common one of that name. Only the
 * body keeps its exact type: exact types for whole routes would take half of the type check's time.
 */
export const defineRoute = <Body extends RouteBody = undefined>(
  route: Omit<RouteDefinition, 'request'> & { request?: RouteRequest<Body> },
) =>
  ({
    ...route,
    request: { ...route.request, headers: { ...defaultHeaders, ...route.request?.headers } },
  }) as RouteDefinition<Body>;
