import type { Observable } from 'rxjs';
import type {
  CheckAccountExistsByPhoneResponse,
  CreateAccountRequest,
  CreateAccountResponse,
  CreateOnlineAccountRequest,
  FindAccountResponse,
} from '../../contract/customer/account';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import { optionallySharedRequest } from '../../core/streams/optionallySharedRequest';
import { ServiceApi } from '../ServiceApi';

/** A customer's linked accounts: DIY, online and loyalty. */
export class AccountService {
  /** Creates the loyalty account that goes with the current user's online account. */
  readonly createVlAccount: () => Observable<CreateAccountResponse>;
  private readonly api: ServiceApi;

  constructor(auth: AuthInterface, sharedRequests: { createVlAccount?: boolean } = {}) {
    this.api = new ServiceApi(auth, { authentication: 'not-required' });
    this.createVlAccount = optionallySharedRequest(sharedRequests.createVlAccount, () =>
      this.api.post<CreateAccountResponse>('/user/accounts/velmoraProfile', undefined, {
        authentication: 'required',
      }),
    );
  }

  findByPhone(phoneNumber: string) {
    return this.api.get<FindAccountResponse>('/user/accounts', { phoneNumber });
  }

  createAccount(data: CreateAccountRequest) {
    return this.api.post<CreateAccountResponse>('/user/accounts', data);
  }

  /** Creates the online account of a customer who has a loyalty account. */
  createOnlineAccount(data: CreateOnlineAccountRequest) {
    return this.api.post<CreateAccountResponse>('/user/accounts/onlineProfile', data);
  }

  checkAccountExistsByPhone(phoneNumber: string) {
    return this.api.get<CheckAccountExistsByPhoneResponse>('/user/accounts/phoneExists', { phoneNumber });
  }
}
