import type { CreateUserProfileRequest } from '../../contract/customer/user';

/** The server refuses a new account with an address field that is there and empty. */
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
