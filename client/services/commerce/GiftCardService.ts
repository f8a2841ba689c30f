import type { Observable } from 'rxjs';
import type {
  GiftCardBalanceCheckRequest,
  GiftCardBalanceCheckResponse,
} from '../../contract/commerce/giftCard';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import { requestBody } from '../requestBody';

export class GiftCardService {
  constructor(private readonly auth: AuthInterface) {}

  checkBalance(request: GiftCardBalanceCheckRequest): Observable<GiftCardBalanceCheckResponse> {
    return requestBody(this.auth, () => ({ method: 'POST', url: '/giftcard/balanceCheck', data: request }), {
      authentication: 'not-required',
    });
  }
}
