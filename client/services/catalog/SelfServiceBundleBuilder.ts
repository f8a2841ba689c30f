import type { Observable } from 'rxjs';
import type {
  SelfServiceBuilderConfig,
  SelfServiceBuilderConfigurationsResponse,
} from '../../contract/catalog/selfServiceBuilder';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import { optionallySharedRequest } from '../../core/streams/optionallySharedRequest';
import { path } from '../path';
import { ServiceApi } from '../ServiceApi';

/** The guided builders that the retailer configures on the server. */
export class SelfServiceBundleBuilder {
  readonly getConfigurations: () => Observable<SelfServiceBuilderConfigurationsResponse>;
  private readonly api: ServiceApi;

  constructor(auth: AuthInterface, sharedRequests: { getConfigurations?: boolean } = {}) {
    this.api = new ServiceApi(auth, { authentication: 'not-required' });
    this.getConfigurations = optionallySharedRequest(sharedRequests.getConfigurations, () =>
      this.api.get('/selfServiceBuilders'),
    );
  }

  getConfigurationById({ id }: { id: string }): Observable<SelfServiceBuilderConfig> {
    return this.api.get(path`/selfServiceBuilders/${id}`);
  }

  /** Includes only the flow's steps. Fails with `NotFoundError` when the builder has no such flow. */
  getConfigurationByIdAndFlow({
    id,
    flow,
  }: {
    id: string;
    flow: string;
  }): Observable<SelfServiceBuilderConfig> {
    return this.api.get(path`/selfServiceBuilders/${id}/${flow}`);
  }
}
