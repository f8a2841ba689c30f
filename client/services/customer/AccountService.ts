import type { Observable } from 'rxjs';
import type {
  CheckAccountExistsByPhoneResponse,
  CreateAccountRequest,
  CreateAccountResponse,
  CreateOnlineAccountRequest,
  FindAccountResponse,
} from '../../contract/customer/account';
import type { HttpConfig } from '../../contract/registry/http';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import { optionallySharedRequest } from '../../core/streams/optionallySharedRequest';
import { requestBody } from '../requestBody';

/** A customer's linked accounts: DIY, online and loyalty. */
export class AccountService {
  /** Creates the loyalty account that goes with the current user's online account. */
  readonly createVlAccount: () => Observable<CreateAccountResponse>;

  constructor(
    private readonly auth: AuthInterface,
    sharedRequests: { createVlAccount?: boolean } = {},
  ) {
    this.createVlAccount = optionallySharedRequest(sharedRequests.createVlAccount, () =>
      requestBody<CreateAccountResponse>(
        auth,
        () => ({ method: 'POST', url: '/user/accounts/velmoraProfile' }),
        { authentication: 'required' },
      ),
    );
  }

  findByPhone(phoneNumber: string) {
    return this.send<FindAccountResponse>({ method: 'GET', url: '/user/accounts', params: { phoneNumber } });
  }

  createAccount(data: CreateAccountRequest) {
    return this.send<CreateAccountResponse>({ method: 'POST', url: '/user/accounts', data });
  }

  /** Creates the online account of a customer who has a loyalty account. */
  createOnlineAccount(data: CreateOnlineAccountRequest) {
    return this.send<CreateAccountResponse>({ method: 'POST', url: '/user/accounts/onlineProfile', data });
  }

  checkAccountExistsByPhone(phoneNumber: string) {
    return this.send<CheckAccountExistsByPhoneResponse>({
      method: 'GET',
      url: '/user/accounts/phoneExists',
      params: { phoneNumber },
    });
  }

  private send<Body>(request: HttpConfig) {
    return requestBody<Body>(this.auth, () => request, { authentication: 'not-required' });
  }
}
