import type { Observable } from 'rxjs';
import type {
  GiftCardBalanceCheckRequest,
  GiftCardBalanceCheckResponse,
} from '../../contract/commerce/giftCard';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import { ServiceApi } from '../ServiceApi';

export class GiftCardService {
  private readonly api: ServiceApi;

  constructor(auth: AuthInterface) {
    this.api = new ServiceApi(auth, { authentication: 'not-required' });
  }

  checkBalance(request: GiftCardBalanceCheckRequest): Observable<GiftCardBalanceCheckResponse> {
    return this.api.post('/giftcard/balanceCheck', request);
  }
}
