import { type Observable, switchMap } from 'rxjs';
import type { GetWalletCardsResponse, WalletAddressInput, WalletCard } from '../../contract/commerce/wallet';
import type { UpdateCardBody } from '../../contract/commerce/walletRoutes';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import { mapToVoid } from '../../core/streams/mapToVoid';
import { optionallySharedRequest } from '../../core/streams/optionallySharedRequest';
import { path } from '../path';
import { ServiceApi } from '../ServiceApi';
import type { CreditCard, CreditCardService } from './CreditCardService';
import { sanitizeToken, type TokenizedCreditCard } from './sanitizeToken';

interface CardLabel {
  nickName: string;
  /** The billing address. Country, ZIP code, e-mail and first phone number are required. */
  address: WalletAddressInput;
}

/** The cards that the user has stored. */
export class WalletService {
  readonly getCards: () => Observable<GetWalletCardsResponse>;
  private readonly api: ServiceApi;

  constructor(
    auth: AuthInterface,
    private readonly creditCard: Pick<CreditCardService, 'tokenizeCard'>,
    sharedRequests: { getCards?: boolean } = {},
  ) {
    this.api = new ServiceApi(auth, { authentication: 'required' });
    this.getCards = optionallySharedRequest(sharedRequests.getCards, () => this.api.get('/wallet/cards'));
  }

  getCard(cardId: string) {
    return this.api.get<WalletCard>(path`/wallet/cards/${cardId}`);
  }

  /** Sends the card to the gateway and only its token to the API. */
  saveCard({ nickName, address, ...card }: CreditCard & CardLabel): Observable<WalletCard> {
    return this.creditCard
      .tokenizeCard(card)
      .pipe(switchMap((creditCardToken) => this.addCardToWallet({ creditCardToken, nickName, address })));
  }

  addCardToWallet({
    creditCardToken,
    nickName,
    address,
  }: CardLabel & { creditCardToken: TokenizedCreditCard }) {
    const data = { creditCardToken: sanitizeToken(creditCardToken), nickName, address };
    return this.api.post<WalletCard>('/wallet/cards', data);
  }

  /** Updates only the fields that are passed. */
  updateCard({
    cardId,
    nickName,
    address,
    isDefault,
  }: UpdateCardBody & { cardId: string }): Observable<void> {
    const data = { nickName, address, isDefault };
    return this.api.patch(path`/wallet/cards/${cardId}`, data).pipe(mapToVoid());
  }

  deleteCard(cardId: string) {
    return this.api.delete(path`/wallet/cards/${cardId}`, undefined, { expectJson: false });
  }
}
