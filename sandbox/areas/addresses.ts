import type { AddressValidation, DeliveryAddress } from '@client/contract/commerce/deliveryEngine';
import { DeliveryAddressSchema } from '@client/contract/commerce/deliveryEngine';
import {
  type Address,
  type AddressesChangeResponse,
  type AddressInfo,
  AddressInputSchema,
  AddressReplaceBodySchema,
} from '@client/contract/customer/address';
import { DefaultAddressDeletionError, NotFoundError } from '@client/contract/errors/typedErrors';
import type { FastifyInstance } from 'fastify';
import { ApiError } from '../hosts/ApiError';
import { readInput } from '../hosts/readInput';
import { userOf } from '../hosts/session';
import { stores } from '../seed/stores';
import { addAddress, findAddress, removeAddress, replaceAddress } from '../world/addressBook';
import { shipTo } from '../world/cart';
import { newId } from '../world/newId';
import type { User } from '../world/User';

/** Routes for the address book, which guests have too, and for address validation. */
export function addressesArea(api: FastifyInstance) {
  api.get('/user/addresses', (request): AddressInfo => {
    const { addresses } = userOf(request).addressBook;
    return { addresses, selectedAddress: addresses.find((address) => address.isDefaultUserAddress) };
  });

  api.get<{ Params: { addressId: string } }>('/user/addresses/:addressId', (request) =>
    addressOf(userOf(request), request.params.addressId),
  );

  api.post('/user/addresses', (request): AddressesChangeResponse => {
    const { userId, addressBook } = userOf(request);
    const input = readInput(AddressInputSchema, request.body, 'body');
    return { userId, addressId: addAddress(addressBook, newId(request.world), input).addressId };
  });

  api.post('/user/replaceAddress', (request): Pick<AddressesChangeResponse, 'addressId'> => {
    const { world, body } = request;
    const user = userOf(request);
    const { address, addressIdToReplace } = readInput(AddressReplaceBodySchema, body, 'body');
    const replaced = addressOf(user, addressIdToReplace);
    const { addressId } = replaceAddress(user.addressBook, replaced, newId(world), address);
    if (user.cart.shippingAddressId === replaced.addressId) shipTo(user.cart, addressId);
    return { addressId };
  });

  api.delete<{ Params: { addressId: string } }>('/user/addresses/:addressId', (request, reply) => {
    const user = userOf(request);
    const { addressId, isDefaultUserAddress } = addressOf(user, request.params.addressId);
    if (isDefaultUserAddress) {
      throw new ApiError(DefaultAddressDeletionError, 'The default address cannot be deleted.');
    }
    removeAddress(user.addressBook, addressId);
    return reply.code(204).send();
  });

  api.post('/address/addressValidation', ({ body }): AddressValidation => {
    const addressCandidates = suggestAddresses(readInput(DeliveryAddressSchema, body, 'body'));
    return addressCandidates.length === 0
      ? { isValid: true }
      : { isValid: false, addressCandidates, message: 'The ZIP code belongs to another city.' };
  });
}

function addressOf({ addressBook }: User, addressId: string): Address {
  const address = findAddress(addressBook, addressId);
  if (!address) throw new ApiError(NotFoundError, `There is no address ${addressId}.`);
  return address;
}

/**
 * Suggests corrections when a store's ZIP code is paired with another city. Only cities with stores are
 * known.
 */
function suggestAddresses({ addressLine1, city, state, zip }: DeliveryAddress): DeliveryAddress[] {
  const isThere = (place: { city: string; state: string }) =>
    place.city.toLowerCase() === city.trim().toLowerCase() && place.state === state;
  const byZip = stores().find((store) => store.zip === zip.slice(0, 5));
  if (!byZip || isThere(byZip)) return [];
  const byCity = stores().find(isThere);
  return [byZip, ...(byCity ? [byCity] : [])].map((place) => ({
    addressLine1,
    city: place.city,
    state: place.state,
    zip: place.zip,
  }));
}
