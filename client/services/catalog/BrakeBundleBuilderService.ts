import type {
  GetBrakeBundleBuilderAddonsResponse,
  GetBrakeBundleBuilderPartsResponse,
  GetPartsAddonsRequest,
  GetPartsRequest,
} from '../../contract/catalog/brakeBundle';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import { CacheService } from '../../core/streams/CacheService';
import { ObservableQueue } from '../../core/streams/ObservableQueue';
import { ServiceApi } from '../ServiceApi';
import { toVehicleKey } from './toVehicleKey';

/** The brake bundle: pads and rotors for a vehicle, and add-ons. */
export class BrakeBundleBuilderService {
  private readonly requestQueue = new ObservableQueue();
  private readonly cache = new CacheService<GetBrakeBundleBuilderPartsResponse>({
    ttl: 10 * 60 * 1000,
    max: 1000,
  });
  private readonly api: ServiceApi;

  constructor(auth: AuthInterface) {
    this.api = new ServiceApi(auth, { authentication: 'not-required' });
    this.api.onLogout(() => this.cache.clear());
  }

  /** Fetches the add-ons for the chosen parts. */
  getAddOns({ selectedBundle }: GetPartsAddonsRequest) {
    return this.api.get<GetBrakeBundleBuilderAddonsResponse>('/bundles/brake/addons', { selectedBundle });
  }

  getFrontPads(request: GetPartsRequest) {
    return this.getParts('front-pads', '/bundles/brake/frontPads', request);
  }

  getRearPads(request: GetPartsRequest) {
    return this.getParts('rear-pads', '/bundles/brake/rearPads', request);
  }

  getFrontRotors(request: GetPartsRequest) {
    return this.getParts('front-rotors', '/bundles/brake/frontRotors', request);
  }

  getRearRotors(request: GetPartsRequest) {
    return this.getParts('rear-rotors', '/bundles/brake/rearRotors', request);
  }

  /** Calls are queued, so that the same list is requested only once. */
  private getParts(keyPrefix: string, url: string, { vehicle }: GetPartsRequest) {
    return this.requestQueue.enqueue(
      this.cache.getOrFetch(toVehicleKey(keyPrefix, vehicle), () => this.api.get(url, { vehicle })),
    );
  }
}
