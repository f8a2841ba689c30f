/*
 * Serves one route that checks a posted card against a schema and answers with a token from
 * createCardToken, or with a 400 that lists each failed field by its path. The schema can name
 * isCardNumber before its declaration because function declarations are hoisted. Nothing is stored
 * here; the token is made from the key, the card and the world's current time.
 */
import type { FastifyInstance } from 'fastify';
import { z } from 'zod';
import { createCardToken, refusedCardNumber } from '../world/cardTokens';

const TokenRequestSchema = z.object({
  keyId: z.string().min(1, 'The key is missing'),
  cardInfo: z.object({
    cardNumber: z
      .string()
      .refine(isCardNumber, 'The card number is invalid')
      .refine((number) => number !== refusedCardNumber, 'The card was refused'),
    cardExpirationMonth: z.string().regex(/^(0[1-9]|1[0-2])$/, 'The expiration month is invalid'),
    cardExpirationYear: z.string().regex(/^20\d\d$/, 'The expiration year is invalid'),
    cardType: z.enum(['001', '002', '003', '004', '005', '007'], 'The card type is invalid'),
  }),
});

/** Exchanges a card for a token, so that the shop never sees its number. */
export function cardGateway(host: FastifyInstance) {
  host.post('/flex/v1/tokens', ({ body, world }, reply) => {
    const { data, error } = TokenRequestSchema.safeParse(body);
    if (data) return createCardToken(data.keyId, data.cardInfo, world.now());
    return reply.code(400).send({
      responseStatus: {
        status: 400,
        reason: 'VALIDATION_ERROR',
        message: 'One or more fields have validation errors',
        details: error.issues.map(({ path, message }) => ({ location: path.join('.'), message })),
      },
    });
  });
}

/** Whether the check digit is right. */
function isCardNumber(number: string) {
  // Adds the digits from the right, doubling every second one and taking 9 off results above 9, so
  // that an 8 counts as 16 - 9 = 7. For 4111111111111111 the doubled digits give 8 + 7 * 2 = 22
  // and the others 8, which makes 30, a multiple of 10.
  const sum = [...number].reverse().reduce((total, digit, index) => {
    const weighted = Number(digit) * (index % 2 ? 2 : 1);
    return total + (weighted > 9 ? weighted - 9 : weighted);
  }, 0);
  // The pattern also turns away an empty string, whose sum of 0 would pass.
  return /^\d{12,19}$/.test(number) && sum % 10 === 0;
}
