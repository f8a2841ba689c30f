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
  /** The values in the path. */
  params?: core.$ZodType;
  /** By header name. */
  headers?: Record<string, core.$ZodType>;
}

/** One operation of the API, as its document tells it. Method and path stand in the service that performs it. */
export interface RouteDefinition<Body extends RouteBody = RouteBody> {
  request: RouteRequest<Body> & { body: Body };
  response: { schema: core.$ZodType; description?: string };
  /** JSON when absent. */
  responseMediaType?: 'text/plain';
  /** Shown in place of a query that is a union of alternatives. */
  documentationSchema?: { query: core.$ZodType };
  /** What the operation may answer instead. */
  errors: readonly (typeof BadRequestError)[];
  openapi: { summary: string; description?: string; tags: readonly RouteTag[]; deprecated?: boolean };
}

/**
 * Completes a route with the headers that all routes take; one of its own replaces the common one of that name.
 * Only the body keeps its exact type: those of whole routes would cost the type check half its time.
 */
export const defineRoute = <Body extends RouteBody = undefined>(
  route: Omit<RouteDefinition, 'request'> & { request?: RouteRequest<Body> },
) =>
  ({
    ...route,
    request: { ...route.request, headers: { ...defaultHeaders, ...route.request?.headers } },
  }) as RouteDefinition<Body>;
