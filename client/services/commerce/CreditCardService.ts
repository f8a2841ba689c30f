import { map, type Observable, switchMap } from 'rxjs';
import type { CybersourceKeyRequest, CybersourcePublicKey } from '../../contract/commerce/payment';
import { HttpError } from '../../contract/errors/HttpError';
import type { HttpConfig } from '../../contract/registry/http';
import type { HttpClient, HttpClientFactory } from '../../core/http/HttpClient';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import { mapError } from '../../core/streams/mapError';
import { ServiceApi } from '../ServiceApi';
import { CardType } from './CardType';
import { CreditCardError } from './CreditCardError';
import { CybersourceError, type CybersourceResponseStatus } from './CybersourceError';
import type { TokenizedCreditCard } from './sanitizeToken';

export interface CreditCard {
  number: string;
  expirationMonth: string;
  /** Four digits. */
  expirationYear: string;
}

/** Exchanges a card for a token at the card gateway. The API never sees a card number. */
export class CreditCardService {
  private readonly cybersourceApi: Pick<HttpClient, 'request'>;
  private readonly api: ServiceApi;

  constructor(auth: AuthInterface, baseURL: string, clientFactory: HttpClientFactory) {
    this.api = new ServiceApi(auth, { authentication: 'not-required' });
    this.cybersourceApi = clientFactory({
      baseURL,
      headers: { 'Content-Type': 'application/json;charset=UTF-8' },
    });
  }

  tokenizeCard(card: CreditCard): Observable<TokenizedCreditCard> {
    // We add no encryption of our own to the card that goes to the gateway.
    return this.requestCybersourceKey({ cardNumberEncryption: 'None' }).pipe(
      switchMap(({ keyId }) => this.requestCardTokenization(keyId, card)),
    );
  }

  /** Requests a key for one tokenization. */
  requestCybersourceKey(request: CybersourceKeyRequest): Observable<CybersourcePublicKey> {
    return this.api.post('/checkout/cybersource/key', request);
  }

  /** Throws when the gateway doesn't take cards of this brand. */
  requestCardTokenization(keyId: string, card: CreditCard): Observable<TokenizedCreditCard> {
    const { isSupportedType, cybersourceTypeId } = new CardType(card.number);
    if (!isSupportedType) throw new CreditCardError({ message: 'Unsupported credit card type' });
    const cardInfo = {
      cardNumber: card.number,
      cardExpirationMonth: card.expirationMonth.padStart(2, '0'),
      cardExpirationYear: card.expirationYear,
      cardType: cybersourceTypeId,
    };
    return this.cybersourceApi
      .request<TokenizedCreditCard>({
        method: 'POST',
        url: '/flex/v1/tokens',
        data: { keyId, cardInfo },
        expectJson: true,
      })
      .pipe(
        map(({ data }) => data),
        mapError((failure) =>
          failure instanceof HttpError ? explain(withoutCard(failure, card.number)) : failure,
        ),
      );
  }
}

function explain(failure: HttpError): HttpError | CybersourceError {
  const responseBody = failure.response?.data as
    | { responseStatus?: CybersourceResponseStatus }
    | undefined
    | null;
  return responseBody?.responseStatus ? new CybersourceError(responseBody.responseStatus) : failure;
}

/** Strips the request body, and any echo of it in the response, from an error: errors get logged. */
function withoutCard(
  { response, config, metadata, name, message }: HttpError,
  cardNumber: string,
): HttpError {
  const withoutBody = (request: HttpConfig): HttpConfig => ({ ...request, data: undefined });
  const redact = <Value>(value: Value): Value =>
    value &&
    JSON.parse(
      JSON.stringify(value, (key, item) =>
        key === 'cardInfo' || (typeof item !== 'object' && String(item).includes(cardNumber))
          ? '<redacted>'
          : item,
      ),
    );
  return new HttpError(
    response && { ...response, data: redact(response.data), config: withoutBody(response.config) },
    config && withoutBody(config),
    redact(metadata),
    name,
    message,
  );
}
