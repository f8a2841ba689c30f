/*
 * Declares the five wallet-card operations: list, save, read, update and delete. Each one hands
 * defineRoute the schemas of its input and answer, the typed errors it can end in, and its API
 * documentation. Card shapes come from the wallet schemas, while the id parameter and the update
 * body are built here because only these routes need them. Every route lists the same four access
 * and communication errors and adds those of its own input or state.
 */
import { z } from 'zod';
import {
  AuthenticationError,
  BadCommunicationError,
  BadRequestError,
  BadStateError,
  ConflictError,
  ForbiddenError,
  InvalidAddressError,
  PartialAuthenticationNotAllowed,
  ValidationError,
} from '../errors/typedErrors';
import { defineRoute } from '../registry/defineRoute';
import { VoidSchema } from '../registry/emptySchemas';
import { GetWalletCardsResponseSchema, SaveCardRequestSchema, WalletCardSchema } from './wallet';

/**
 * Shared by the read, update and delete routes, so a change to the id rule reaches all three.
 */
const CardIdParamsSchema = z.object({
  cardId: z.string().meta({ description: 'The ID of the requested card' }),
});

/**
 * Taking the two field schemas from the save request keeps their rules the same for saving and
 * updating a card.
 */
const { nickName, address } = SaveCardRequestSchema.shape;

/**
 * A partial update: each field may be left out, so { isDefault: true } is valid alone, and so is
 * an empty object.
 */
const UpdateCardBodySchema = z.object({
  nickName: nickName.optional(),
  address: address.optional(),
  isDefault: z.boolean().optional().meta({ example: false }),
});

export const getCardsRoute = defineRoute({
  response: { schema: GetWalletCardsResponseSchema, description: 'A list of the cards stored in the wallet' },
  errors: [ForbiddenError, BadCommunicationError, AuthenticationError, PartialAuthenticationNotAllowed],
  openapi: {
    summary: 'Get Wallet Cards',
    description: 'Retrieve cards stored in the wallet',
    tags: ['Digital Wallet'],
  },
});

/**
 * ConflictError and InvalidAddressError are declared here only; callers of the other routes need
 * no branch for them.
 */
export const saveCardRoute = defineRoute({
  request: { body: SaveCardRequestSchema },
  response: { schema: WalletCardSchema, description: 'The card that was saved in the wallet' },
  errors: [
    BadRequestError,
    InvalidAddressError,
    ValidationError,
    AuthenticationError,
    PartialAuthenticationNotAllowed,
    ForbiddenError,
    ConflictError,
    BadCommunicationError,
    BadStateError,
  ],
  openapi: {
    summary: 'Save Wallet Card',
    description: 'Saves a Card in the Wallet',
    tags: ['Digital Wallet'],
  },
});

export const getCardRoute = defineRoute({
  request: { params: CardIdParamsSchema },
  response: { schema: WalletCardSchema, description: 'Wallet Card' },
  errors: [
    ForbiddenError,
    BadRequestError,
    BadCommunicationError,
    AuthenticationError,
    PartialAuthenticationNotAllowed,
    BadStateError,
  ],
  openapi: {
    summary: 'Get Wallet Card',
    description: 'Retrieve a card from the wallet by provided id',
    tags: ['Digital Wallet'],
  },
});

/**
 * The answer has the schema of getCardsRoute, not the single WalletCardSchema that saveCardRoute
 * and getCardRoute return.
 */
export const updateCardRoute = defineRoute({
  request: { params: CardIdParamsSchema, body: UpdateCardBodySchema },
  response: { schema: GetWalletCardsResponseSchema, description: 'Updated Card information' },
  errors: [
    ForbiddenError,
    BadRequestError,
    ValidationError,
    BadCommunicationError,
    AuthenticationError,
    PartialAuthenticationNotAllowed,
  ],
  openapi: {
    summary: 'Update Wallet Card',
    description: 'Updates a Wallet Card by Provided Id',
    tags: ['Digital Wallet'],
  },
});

export const deleteCardRoute = defineRoute({
  request: { params: CardIdParamsSchema },
  response: { schema: VoidSchema, description: 'Card was successfully deleted.' },
  errors: [
    BadRequestError,
    ValidationError,
    AuthenticationError,
    ForbiddenError,
    PartialAuthenticationNotAllowed,
    BadCommunicationError,
  ],
  openapi: {
    summary: 'Delete Wallet Card',
    description: 'Deletes a Wallet Card by Provided Id',
    tags: ['Digital Wallet'],
  },
});

export type UpdateCardBody = z.infer<typeof UpdateCardBodySchema>;
