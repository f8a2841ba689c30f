import type { Observable } from 'rxjs';
import type {
  SelfServiceBuilderConfig,
  SelfServiceBuilderConfigurationsResponse,
} from '../../contract/catalog/selfServiceBuilder';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import { optionallySharedRequest } from '../../core/streams/optionallySharedRequest';
import { path } from '../path';
import { requestBody } from '../requestBody';

/** The guided builders that the retailer configures on the server. */
export class SelfServiceBundleBuilder {
  readonly getConfigurations: () => Observable<SelfServiceBuilderConfigurationsResponse>;

  constructor(
    private readonly auth: AuthInterface,
    sharedRequests: { getConfigurations?: boolean } = {},
  ) {
    this.getConfigurations = optionallySharedRequest(sharedRequests.getConfigurations, () =>
      this.get(() => '/selfServiceBuilders'),
    );
  }

  getConfigurationById({ id }: { id: string }): Observable<SelfServiceBuilderConfig> {
    return this.get(() => path`/selfServiceBuilders/${id}`);
  }

  /** Includes only the flow's steps. Fails with `NotFoundError` when the builder has no such flow. */
  getConfigurationByIdAndFlow({
    id,
    flow,
  }: {
    id: string;
    flow: string;
  }): Observable<SelfServiceBuilderConfig> {
    return this.get(() => path`/selfServiceBuilders/${id}/${flow}`);
  }

  private get<Body>(describeUrl: () => string): Observable<Body> {
    return requestBody(this.auth, () => ({ method: 'GET', url: describeUrl() }), {
      authentication: 'not-required',
    });
  }
}
