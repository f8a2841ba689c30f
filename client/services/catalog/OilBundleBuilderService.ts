import { map, type Observable } from 'rxjs';
import type {
  GetFittedOilFiltersParam,
  GetFittedOilFiltersQuery,
  GetFittedOilFiltersResponse,
  GetMultipleFittedOilFiltersQuery,
  GetOilBundleAddonsRequest,
  GetOilBundleAddonsResponse,
  GetOilBundleOffersRequest,
  GetOilBundleOffersResponse,
  GetOilViscosityGradesRequest,
  GetOilViscosityGradesResponse,
  HasOilFiltersRequest,
  HasOilFiltersResponse,
  OilBundleRefinementOptionsRequest,
  OilBundleRefinementOptionsResponse,
} from '../../contract/catalog/oilBundle';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import { CacheService } from '../../core/streams/CacheService';
import { ObservableQueue } from '../../core/streams/ObservableQueue';
import { optionallySharedRequest } from '../../core/streams/optionallySharedRequest';
import { path } from '../path';
import { ServiceApi } from '../ServiceApi';
import { toVehicleKey } from './toVehicleKey';

/** The oil change bundle: an oil, a filter for the vehicle and add-ons. */
export class OilBundleBuilderService {
  /** Fetches the options that offers can be filtered by. */
  readonly getRefinementOptions: (
    request?: OilBundleRefinementOptionsRequest,
  ) => Observable<OilBundleRefinementOptionsResponse>;
  private readonly requestQueue = new ObservableQueue();
  private readonly cache = new CacheService<HasOilFiltersResponse>({ ttl: 10 * 60 * 1000, max: 1000 });
  private readonly api: ServiceApi;

  constructor(auth: AuthInterface, sharedRequests: { getRefinementOptions?: boolean } = {}) {
    this.api = new ServiceApi(auth, { authentication: 'not-required' });
    const getOptions = (request?: OilBundleRefinementOptionsRequest) =>
      this.api.get<OilBundleRefinementOptionsResponse>('/bundles/oil/refinement', request);
    const getSharedOptions = optionallySharedRequest(sharedRequests.getRefinementOptions, getOptions);
    // Only identical requests can share a response.
    this.getRefinementOptions = (request) => (request ? getOptions(request) : getSharedOptions());

    this.api.onLogout(() => this.cache.clear());
  }

  getOilBundles(request: GetOilBundleOffersRequest) {
    return this.api
      .get<GetOilBundleOffersResponse>('/bundles/oil', request)
      .pipe(map(({ oilBundleOffers }) => oilBundleOffers));
  }

  getOilViscosityGrades({ oilId }: GetOilViscosityGradesRequest) {
    return this.api
      .get<GetOilViscosityGradesResponse>(path`/bundles/oil/${oilId}`)
      .pipe(map(({ oilViscosityGrades }) => oilViscosityGrades));
  }

  /**
   * Whether any oil filter fits the vehicle. Calls are queued, so that the same request is sent only once.
   */
  hasOilFilters({ vehicle }: HasOilFiltersRequest): Observable<HasOilFiltersResponse> {
    return this.requestQueue.enqueue(
      this.cache.getOrFetch(toVehicleKey('has-oil-filters', vehicle), () =>
        this.api.get('/bundles/oil/hasFilters', { vehicle }),
      ),
    );
  }

  getFittedOilFilters({ filterId, vehicle }: GetFittedOilFiltersParam & GetFittedOilFiltersQuery) {
    return this.api
      .get<GetFittedOilFiltersResponse>(path`/bundles/oil/filters/${filterId}`, { vehicle })
      .pipe(map(({ fittedFilters }) => fittedFilters));
  }

  getMultipleFittedOilFilters({ filterIds, vehicle }: GetMultipleFittedOilFiltersQuery) {
    return this.api
      .get<GetFittedOilFiltersResponse>('/bundles/oil/filters', { filterIds, vehicle })
      .pipe(map(({ fittedFilters }) => fittedFilters));
  }

  /** Fetches the add-ons for the chosen oil and filter. */
  getAddons(request: GetOilBundleAddonsRequest) {
    return this.api.get<GetOilBundleAddonsResponse>('/bundles/oil/addons', request);
  }
}
