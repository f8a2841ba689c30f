import type { CreateUserProfileRequest } from '../../contract/customer/user';

/** Drops empty address fields, which the server rejects in a new account. */
export function withoutEmptyAddress(request: CreateUserProfileRequest): CreateUserProfileRequest {
  const { state, city, zipCode, country, addressLine1 } = request;
  return {
    ...request,
    state: state || undefined,
    city: city || undefined,
    zipCode: zipCode || undefined,
    country: country || undefined,
    addressLine1: addressLine1 || undefined,
  };
}
