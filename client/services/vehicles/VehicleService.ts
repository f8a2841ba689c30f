import { map, type Observable } from 'rxjs';
import type { UsedAutocompleteEntities } from '../../contract/catalog/search';
import type {
  FullVehicle,
  GetVehiclesDetailsQuery,
  GetVehiclesDetailsResponse,
  RemoveVehicleAttributesRequest,
  RemoveVehicleAttributesResponse,
  VehicleAttributesResult,
  VehicleAutocompleteRequest,
  VehicleOptionsResponse,
  VehicleType,
} from '../../contract/vehicles/vehicle';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import { optionallySharedRequest } from '../../core/streams/optionallySharedRequest';
import { path } from '../path';
import { ServiceApi } from '../ServiceApi';
import { SpecLinkTransformer } from './SpecLinkTransformer';
import { urlJoin } from './urlJoin';

/** The vehicle catalogue: step-by-step selection, lookups, and the details of a specification link. */
export class VehicleService {
  /** Fetches the vehicle types, sorted by numeric id. */
  readonly getTypes: () => Observable<VehicleType[]>;
  private readonly api: ServiceApi;

  constructor(auth: AuthInterface, sharedRequests: { getTypes?: boolean } = {}) {
    this.api = new ServiceApi(auth, { authentication: 'not-required' });
    this.getTypes = optionallySharedRequest(sharedRequests.getTypes, () =>
      this.get<VehicleType[]>('/types').pipe(
        map((types) => types.sort((one, other) => Number(one.id) - Number(other.id))),
      ),
    );
  }

  getYears(type: string) {
    return this.get<string[]>('/years', { type });
  }

  getMakes(type: string, year: string) {
    return this.get<string[]>('/makes', { type, year });
  }

  getModels(type: string, year: string, make: string) {
    return this.get<string[]>('/models', { type, year, make });
  }

  /** One vehicle for each engine. */
  getVehicles(type: string, year: string, make: string, model: string) {
    return this.get<FullVehicle[]>('', { type, year, make, model });
  }

  getById(vehicleId: string) {
    return this.api.get<FullVehicle>(path`/vehicles/${vehicleId}`);
  }

  getVehiclesByLicensePlate(plate: string, state: string) {
    return this.get<VehicleOptionsResponse>('/licensePlate', { plate, state });
  }

  getVehiclesByVIN(vin: string) {
    return this.api.get<VehicleOptionsResponse>(path`/vehicles/vin/${vin}`);
  }

  /** Completes a vehicle that a search has partly recognised. */
  autocompleteEntities({ type, year, make, models }: VehicleAutocompleteRequest) {
    return this.get<UsedAutocompleteEntities>('/autocomplete', { type, year, make, models });
  }

  /**
   * Fetches the attributes' possible values, each with the specification link that results from choosing it.
   */
  getVehicleAttributes(attributes: readonly string[], specLink: string, dontKnowOption: boolean) {
    return this.get<VehicleAttributesResult>('/vehicleAttributes', { attributes, specLink, dontKnowOption });
  }

  /** Fetches the attributes that a specification link sets. */
  getVehicleDetails({ specLink }: GetVehiclesDetailsQuery) {
    return this.get<GetVehiclesDetailsResponse>('/details', { specLink });
  }

  /** Reads anything below the catalogue's path. */
  get<Body>(subPath: string, params?: object): Observable<Body> {
    return this.api.get(urlJoin('/vehicles', subPath), params);
  }

  /** Sends no request. Returns the same link when it sets none of the attributes. */
  removeVehicleAttributes(request: RemoveVehicleAttributesRequest): RemoveVehicleAttributesResponse {
    const transformer = new SpecLinkTransformer(request.specLink);
    transformer.eraseAttributes(request.attributes);
    return { specLink: transformer.getUrl() };
  }
}
