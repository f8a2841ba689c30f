import type { Observable } from 'rxjs';
import type {
  CreateInstoreRetroactiveTransactionRequest,
  CreateInstoreRetroactiveTransactionResponse,
  CreateOnlineRetroactiveTransactionResponse,
  GasRewardsBalance,
  GasRewardsConfig,
  GetTransactionByIdResponse,
  GetTransactionsResponse,
  IdentityExistence,
  UpdateVelmoraProfileResponse,
  VelmoraCombineCouponsConfig,
  VelmoraCoupon,
  VelmoraCreateIdentityRequest,
  VelmoraCreateProfileRequest,
  VelmoraIdentity,
  VelmoraLinkProfileRequest,
  VelmoraProfile,
  VelmoraSignUpResponse,
  VelmoraUpdateProfileRequest,
  VelmoraVerifyRequest,
  VelmoraVerifyResponse,
} from '../../contract/customer/loyalty';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import { optionallySharedRequest } from '../../core/streams/optionallySharedRequest';
import { path } from '../path';
import { ServiceApi } from '../ServiceApi';

type SharedOperation =
  'getProfile' | 'getCoupons' | 'getCombineCouponsConfig' | 'getGasRewardsConfig' | 'getGasRewardsBalance';

/** The loyalty programme: profile, coupons, gas rewards, joining and linking, receipts credited afterwards. */
export class VelmoraService {
  readonly getProfile: () => Observable<VelmoraProfile>;
  readonly getCoupons: () => Observable<VelmoraCoupon[]>;
  readonly getCombineCouponsConfig: () => Observable<VelmoraCombineCouponsConfig>;
  readonly getGasRewardsConfig: () => Observable<GasRewardsConfig>;
  readonly getGasRewardsBalance: () => Observable<GasRewardsBalance>;
  private readonly api: ServiceApi;

  constructor(auth: AuthInterface, sharedRequests: Partial<Record<SharedOperation, boolean>> = {}) {
    this.api = new ServiceApi(auth, { authentication: 'required' });
    const get = <Body>(operation: SharedOperation, url: string) =>
      optionallySharedRequest(sharedRequests[operation], () => this.api.get<Body>(url));
    this.getProfile = get('getProfile', '/velmora/profile');
    this.getCoupons = get('getCoupons', '/velmora/coupons');
    this.getCombineCouponsConfig = get('getCombineCouponsConfig', '/velmora/coupons/combine/config');
    this.getGasRewardsConfig = get('getGasRewardsConfig', '/velmora/gasRewards/config');
    this.getGasRewardsBalance = get('getGasRewardsBalance', '/velmora/gasRewards/balance');
  }

  /** Combines several coupons into one. */
  combineCoupons(coupons: string[]) {
    return this.api.post<VelmoraCoupon>('/velmora/coupons/combine', { coupons });
  }

  /** Requests a code for the user's phone. Joining and linking require it. */
  verify(request: VelmoraVerifyRequest) {
    return this.api.post<VelmoraVerifyResponse>('/velmora/verify', request);
  }

  createProfile(request: VelmoraCreateProfileRequest) {
    return this.api.post<VelmoraSignUpResponse>('/velmora/profile', request);
  }

  linkProfile(request: VelmoraLinkProfileRequest) {
    return this.api.post<VelmoraSignUpResponse>('/velmora/link', request);
  }

  updateProfile(request: VelmoraUpdateProfileRequest) {
    return this.api.put<UpdateVelmoraProfileResponse>('/velmora/profile', request);
  }

  getTransactions(params: { offset: number; pageSize: number }): Observable<GetTransactionsResponse> {
    return this.api.get('/velmora/transactions', params);
  }

  getTransactionById(transactionId: string): Observable<GetTransactionByIdResponse> {
    return this.api.get(path`/velmora/transactions/${transactionId}`);
  }

  /** `subtotal` in dollars. */
  createOnlineRetroactiveTransaction(transactionNumber: string, subtotal: number) {
    return this.api.post<CreateOnlineRetroactiveTransactionResponse>(
      '/velmora/transactions/retroactive/online',
      { transactionNumber, subtotal },
    );
  }

  createInstoreRetroTransaction(request: CreateInstoreRetroactiveTransactionRequest) {
    return this.api.post<CreateInstoreRetroactiveTransactionResponse>(
      '/velmora/transactions/retroactive/instore',
      request,
    );
  }

  createVelmoraIdentity(request: VelmoraCreateIdentityRequest) {
    return this.api.post<VelmoraIdentity>('/velmora/identity', request, { authentication: 'not-required' });
  }

  checkIdentityExistence(mobilePhone: string, emailAddress: string) {
    return this.api.post<IdentityExistence>(
      '/velmora/identity/checkExistence',
      { mobilePhone, emailAddress },
      { authentication: 'not-required' },
    );
  }
}
