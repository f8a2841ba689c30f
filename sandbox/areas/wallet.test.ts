/*
 * Sends wallet and gift card requests through one shared `api`, under the token that `beforeAll`
 * gets by logging in as 'vip'. `save` posts through `send`, and `cards` parses what `send` returns
 * against the contract. Refusals come back from `send` as values with a `name`, so the tests
 * compare them instead of catching errors. The first test removes the card it adds.
 */
import { GetWalletCardsResponseSchema, WalletCardSchema } from '@client/contract/commerce/wallet';
import { createCardToken } from '../world/cardTokens';
import { testApi } from './testApi';

const api = testApi();

const address = {
  firstName: 'Jo',
  lastName: 'Bennett',
  addressLine1: '12 Oak Street',
  city: 'Portland',
  state: 'OR',
  country: 'US',
  zipCode: '97202',
  email1: 'jo@example.com',
  phone1: '5035550142',
};
const tokenFor = (cardNumber: string) => {
  const info = { cardNumber, cardType: '004', cardExpirationMonth: '03', cardExpirationYear: '2031' };
  return createCardToken('key', info, 1);
};

let token: string;
beforeAll(async () => {
  token = await api.logInAs('vip');
});
/**
 * Reads `token` at call time, so it needs `beforeAll` to have finished.
 */
const send = (operation: string, body?: object) => api.send(operation, body, token);
const cards = async () => GetWalletCardsResponseSchema.parse(await send('GET /wallet/cards')).cards;
const save = (creditCardToken: object) =>
  send('POST /wallet/cards', { creditCardToken, nickName: 'Mine', address });

test('there is one default card, whatever happens to the wallet', async () => {
  expect((await cards()).map(({ cardType, isDefault }) => [cardType, isDefault])).toEqual([
    ['VISA', true],
    ['AMEX', false],
    ['Master Card', false],
  ]);
  const card = WalletCardSchema.parse(await save(tokenFor('6011111111111117')));
  // The mask keeps the first six and last four digits, so 6011111111111117 becomes
  // 601111XXXXXX1117.
  expect(card).toMatchObject({ maskedPan: '601111XXXXXX1117', expirationDate: '03/2031', isDefault: false });
  expect(card.address).toMatchObject(address);

  const path = `/wallet/cards/${card.digitalWalletId}`;
  await send(`PATCH ${path}`, { nickName: 'Ours', isDefault: true });
  // Lists the nicknames of all default cards, so one comparison catches both a missing default and
  // a second one.
  const defaults = async () =>
    (await cards()).filter(({ isDefault }) => isDefault).map(({ nickName }) => nickName);
  expect(await defaults()).toEqual(['Ours']);
  await send(`DELETE ${path}`);
  // The newest card has expired.
  expect(await defaults()).toEqual(['Shop card']);
  expect(await send(`DELETE ${path}`)).toMatchObject({ name: 'BadRequestError' });
});

test('only new cards with a genuine token are stored', async () => {
  expect(await save(tokenFor('4111111111111111'))).toMatchObject({ name: 'ConflictError' });
  // Replaces just the `token` field after the card token was created, so the refusal hinges on
  // that field.
  expect(await save({ ...tokenFor('6011000990139424'), token: '1' })).toMatchObject({
    name: 'InvalidCreditCardError',
  });
  expect(await save({})).toMatchObject({ name: 'ValidationError' });
  expect(await api.send('GET /wallet/cards', undefined, await api.logInGuest())).toMatchObject({
    name: 'ForbiddenError',
  });
});

// The third row pairs the first card's number with the second card's pin. The last row reuses that
// pin with a malformed number, which already fails validation.
test.each([
  [{ cardNumber: '6006490000000050', pin: '1234567' }, { balance: 50 }],
  [{ cardNumber: '6006490000000000', pin: '7654321' }, { balance: 0 }],
  [{ cardNumber: '6006490000000050', pin: '7654321' }, { name: 'BadRequestError' }],
  [{ cardNumber: '1', pin: '7654321' }, { name: 'ValidationError' }],
])('the balance of the gift card %j: %j', async (card, response) => {
  expect(await send('POST /giftcard/balanceCheck', card)).toMatchObject(response);
});
