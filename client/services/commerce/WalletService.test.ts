import { lastValueFrom, of, throwError } from 'rxjs';
import { scriptedAuth } from '../scriptedAuth';
import { CreditCardError } from './CreditCardError';
import { WalletService } from './WalletService';

it('stores a card by its token, and none that gets no token', async () => {
  const stored = { digitalWalletId: '3' };
  const auth = scriptedAuth({ 'POST /wallet/cards': stored });
  const signed = {
    keyId: 'key',
    token: 'abc',
    maskedPan: '411111XXXXXX1111',
    cardType: '001',
    timestamp: 1,
    signedFields: 'token',
    signature: 'me',
  };
  const tokenizeCard = jest.fn((_card: object) => of({ ...signed, more: 'of the gateway' }));
  const wallet = new WalletService(auth, { tokenizeCard });
  const card = { number: '4111111111111111', expirationMonth: '3', expirationYear: '2026' };
  const address = { firstName: 'Jo', lastName: 'Doe', addressLine1: '1 Elm St', city: 'Cary', state: 'NC' };
  const save = () => lastValueFrom(wallet.saveCard({ ...card, nickName: 'Mine', address }));

  await expect(save()).resolves.toBe(stored);
  expect(tokenizeCard).toHaveBeenCalledWith(card);
  expect(auth.requests.map(({ data }) => data)).toEqual([
    { creditCardToken: signed, nickName: 'Mine', address },
  ]);

  tokenizeCard.mockReturnValue(throwError(() => new CreditCardError({})));
  await expect(save()).rejects.toBeInstanceOf(CreditCardError);
  expect(auth.requests).toHaveLength(1);
});
