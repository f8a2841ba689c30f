import { CardType } from './CardType';

it.each([
  ['4111111111111111', 'visa', 'Visa', '001'],
  ['5555555555554444', 'mastercard', 'Mastercard', '002'],
  ['2720990000000007', 'mastercard', 'Mastercard', '002'],
  ['378282246310005', 'american-express', 'American Express', '003'],
  ['6011111111111117', 'discover', 'Discover', '004'],
  ['6450000000000000', 'discover', 'Discover', '004'],
  ['30569309025904', 'diners-club', 'Diners Club', '005'],
  ['3530111333300000', 'jcb', 'JCB', '007'],
  ['35', 'jcb', 'JCB', '007'],
  ['2721000000000004', undefined, undefined, undefined],
  ['6200000000000005', undefined, undefined, undefined],
  ['', undefined, undefined, undefined],
  ['card', undefined, undefined, undefined],
])('detects the brand of "%s": %s', (cardNumber, cardType, humanCardType, cybersourceTypeId) => {
  const isSupportedType = cybersourceTypeId !== undefined;
  expect({ ...new CardType(cardNumber) }).toEqual({
    cardType,
    humanCardType,
    cybersourceTypeId,
    isSupportedType,
  });
});
