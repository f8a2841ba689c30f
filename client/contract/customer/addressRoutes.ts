import {
  AuthenticationError,
  BadCommunicationError,
  BadRequestError,
  DefaultAddressDeletionError,
  ForbiddenError,
  GenericUserNotAllowedError,
  NotFoundError,
  PartialAuthenticationNotAllowed,
  ValidationError,
} from '../errors/typedErrors';
import { defineRoute } from '../registry/defineRoute';
import { VoidSchema } from '../registry/emptySchemas';
import {
  AddressesChangeResponseSchema,
  AddressIdParamSchema,
  AddressInfoSchema,
  AddressInputSchema,
  AddressReplaceBodySchema,
  AddressSchema,
} from './address';

export const getAddressesRoute = defineRoute({
  response: { schema: AddressInfoSchema, description: 'The addresses and the selected address' },
  errors: [
    ForbiddenError,
    PartialAuthenticationNotAllowed,
    GenericUserNotAllowedError,
    AuthenticationError,
    BadCommunicationError,
  ],
  openapi: {
    summary: 'Get Addresses',
    description: 'Returns the address book of the signed-in user.',
    tags: ['User'],
  },
});

export const createAddressRoute = defineRoute({
  request: { body: AddressInputSchema },
  response: {
    schema: AddressesChangeResponseSchema,
    description: 'The user id and the id of the new address',
  },
  errors: [
    ForbiddenError,
    ValidationError,
    PartialAuthenticationNotAllowed,
    GenericUserNotAllowedError,
    AuthenticationError,
    BadCommunicationError,
  ],
  openapi: {
    summary: 'Create Address',
    description: 'Adds an address to the address book of the signed-in user.',
    tags: ['User'],
  },
});

export const deleteAddressRoute = defineRoute({
  request: { params: AddressIdParamSchema },
  response: { schema: VoidSchema, description: 'The address was deleted' },
  errors: [
    DefaultAddressDeletionError,
    ForbiddenError,
    NotFoundError,
    PartialAuthenticationNotAllowed,
    GenericUserNotAllowedError,
    AuthenticationError,
    ValidationError,
    BadCommunicationError,
  ],
  openapi: {
    summary: 'Delete Addresses By Id',
    description:
      'Deletes an address from the address book of the signed-in user. The default address cannot be deleted.',
    tags: ['User'],
  },
});

export const getAddressByIdRoute = defineRoute({
  request: { params: AddressIdParamSchema },
  response: { schema: AddressSchema, description: 'The address' },
  errors: [
    ValidationError,
    GenericUserNotAllowedError,
    ForbiddenError,
    PartialAuthenticationNotAllowed,
    AuthenticationError,
    NotFoundError,
    BadCommunicationError,
  ],
  openapi: {
    summary: 'Get Addresses By Id',
    description: 'Returns one address from the address book of the signed-in user.',
    tags: ['User'],
  },
});

export const replaceAddressRoute = defineRoute({
  request: { body: AddressReplaceBodySchema },
  response: {
    schema: AddressesChangeResponseSchema.omit({ userId: true }),
    description: 'The new id of the replaced address',
  },
  errors: [
    ValidationError,
    GenericUserNotAllowedError,
    ForbiddenError,
    PartialAuthenticationNotAllowed,
    AuthenticationError,
    NotFoundError,
    BadCommunicationError,
    BadRequestError,
  ],
  openapi: {
    summary: 'Update Addresses By Id',
    description:
      'Replaces an address in the address book of the signed-in user. The address gets a new id; the old one names nothing any more.',
    tags: ['User'],
  },
});
