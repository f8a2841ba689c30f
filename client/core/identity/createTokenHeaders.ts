import type { HttpHeaders } from '../../contract/registry/http';

/** Builds the headers that identify a request's sender. A header without a value isn't sent. */
export function createTokenHeaders({
  token,
  pricingToken,
  loadBalancerToken,
}: Record<'token' | 'pricingToken' | 'loadBalancerToken', string | undefined>): HttpHeaders {
  return {
    'Content-Type': 'application/json',
    'x-lb-token': loadBalancerToken,
    Authorization: token ? `Bearer ${token}` : undefined,
    'x-pricing-token': pricingToken,
    'x-auth-method': 'json-web-token',
  };
}
