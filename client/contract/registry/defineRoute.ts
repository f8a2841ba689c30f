import type { z } from 'zod';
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

export interface RouteRequest {
  /** The JSON body. */
  body?: z.ZodType;
  query?: z.ZodType;
  /** The values in the path. */
  params?: z.ZodType;
  /** By header name. */
  headers?: Record<string, z.ZodType>;
}

/** One operation of the API, as its document tells it. Method and path stand in the service that performs it. */
export interface RouteDefinition {
  request: RouteRequest;
  response: { schema: z.ZodType; description?: string };
  /** JSON when absent. */
  responseMediaType?: 'text/plain';
  /** Shown in place of a query that is a union of alternatives. */
  documentationSchema?: { query: z.ZodType };
  /** What the operation may answer instead. */
  errors: readonly (typeof BadRequestError)[];
  openapi: { summary: string; description?: string; tags: readonly RouteTag[]; deprecated?: boolean };
}

/** Completes a route with the headers that all routes take; one of its own replaces the common one of that name. */
export const defineRoute = <Route extends Omit<RouteDefinition, 'request'> & { request?: RouteRequest }>(
  route: Route,
) => ({
  ...route,
  request: { ...route.request, headers: { ...defaultHeaders, ...route.request?.headers } },
});
