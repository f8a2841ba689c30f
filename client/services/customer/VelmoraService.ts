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
import type { HttpMethod } from '../../contract/registry/http';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import { optionallySharedRequest } from '../../core/streams/optionallySharedRequest';
import { path } from '../path';
import { requestBody } from '../requestBody';

type SharedOperation =
  'getProfile' | 'getCoupons' | 'getCombineCouponsConfig' | 'getGasRewardsConfig' | 'getGasRewardsBalance';

/** The loyalty programme: profile, coupons, gas rewards, joining and linking, receipts credited afterwards. */
export class VelmoraService {
  readonly getProfile: () => Observable<VelmoraProfile>;
  readonly getCoupons: () => Observable<VelmoraCoupon[]>;
  readonly getCombineCouponsConfig: () => Observable<VelmoraCombineCouponsConfig>;
  readonly getGasRewardsConfig: () => Observable<GasRewardsConfig>;
  readonly getGasRewardsBalance: () => Observable<GasRewardsBalance>;

  constructor(
    private readonly auth: AuthInterface,
    sharedRequests: Partial<Record<SharedOperation, boolean>> = {},
  ) {
    const get = <Body>(operation: SharedOperation, url: string) =>
      optionallySharedRequest(sharedRequests[operation], () =>
        requestBody<Body>(auth, () => ({ method: 'GET', url }), { authentication: 'required' }),
      );
    this.getProfile = get('getProfile', '/velmora/profile');
    this.getCoupons = get('getCoupons', '/velmora/coupons');
    this.getCombineCouponsConfig = get('getCombineCouponsConfig', '/velmora/coupons/combine/config');
    this.getGasRewardsConfig = get('getGasRewardsConfig', '/velmora/gasRewards/config');
    this.getGasRewardsBalance = get('getGasRewardsBalance', '/velmora/gasRewards/balance');
  }

  /** Combines several coupons into one. */
  combineCoupons(coupons: string[]) {
    return this.send<VelmoraCoupon>('POST', '/velmora/coupons/combine', { coupons });
  }

  /** Requests a code for the user's phone. Joining and linking require it. */
  verify(request: VelmoraVerifyRequest) {
    return this.send<VelmoraVerifyResponse>('POST', '/velmora/verify', request);
  }

  createProfile(request: VelmoraCreateProfileRequest) {
    return this.send<VelmoraSignUpResponse>('POST', '/velmora/profile', request);
  }

  linkProfile(request: VelmoraLinkProfileRequest) {
    return this.send<VelmoraSignUpResponse>('POST', '/velmora/link', request);
  }

  updateProfile(request: VelmoraUpdateProfileRequest) {
    return this.send<UpdateVelmoraProfileResponse>('PUT', '/velmora/profile', request);
  }

  getTransactions(params: { offset: number; pageSize: number }): Observable<GetTransactionsResponse> {
    return requestBody(this.auth, () => ({ method: 'GET', url: '/velmora/transactions', params }), {
      authentication: 'required',
    });
  }

  getTransactionById(transactionId: string): Observable<GetTransactionByIdResponse> {
    return requestBody(
      this.auth,
      () => ({ method: 'GET', url: path`/velmora/transactions/${transactionId}` }),
      { authentication: 'required' },
    );
  }

  /** `subtotal` in dollars. */
  createOnlineRetroactiveTransaction(transactionNumber: string, subtotal: number) {
    return this.send<CreateOnlineRetroactiveTransactionResponse>(
      'POST',
      '/velmora/transactions/retroactive/online',
      { transactionNumber, subtotal },
    );
  }

  createInstoreRetroTransaction(request: CreateInstoreRetroactiveTransactionRequest) {
    return this.send<CreateInstoreRetroactiveTransactionResponse>(
      'POST',
      '/velmora/transactions/retroactive/instore',
      request,
    );
  }

  createVelmoraIdentity(request: VelmoraCreateIdentityRequest) {
    return this.send<VelmoraIdentity>('POST', '/velmora/identity', request, 'not-required');
  }

  checkIdentityExistence(mobilePhone: string, emailAddress: string) {
    return this.send<IdentityExistence>(
      'POST',
      '/velmora/identity/checkExistence',
      { mobilePhone, emailAddress },
      'not-required',
    );
  }

  private send<Body>(
    method: HttpMethod,
    url: string,
    data: unknown,
    authentication: 'required' | 'not-required' = 'required',
  ) {
    return requestBody<Body>(this.auth, () => ({ method, url, data }), { authentication });
  }
}
