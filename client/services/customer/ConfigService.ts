import { defer, map, type Observable } from 'rxjs';
import type { ConfigResponse, SourceUrl } from '../../contract/content/config';
import type { HttpConfig, HttpResponse } from '../../contract/registry/http';
import type { Api } from '../../core/http/Api';
import { isServerError } from '../../core/streams/isServerError';
import { optionallySharedRequest } from '../../core/streams/optionallySharedRequest';
import { retryIf } from '../../core/streams/retryIf';
import { path } from '../path';

/** The API's configuration. It needs no identity, so it can be read before there is one. */
export class ConfigService {
  readonly getApiConfig: () => Observable<ConfigResponse>;

  constructor(
    private readonly api: Pick<Api, 'requestSafe$'>,
    sharedRequests: { getApiConfig?: boolean } = {},
  ) {
    this.getApiConfig = optionallySharedRequest(sharedRequests.getApiConfig, () =>
      this.retryRequest<ConfigResponse>({ method: 'GET', url: '/config' }).pipe(map(({ data }) => data)),
    );
  }

  /** The address of the web site that belongs to a client application, such as "native_app". */
  getClientSourceUrl(clientId: string): Observable<SourceUrl> {
    const url = path`/config/${clientId}/sourceUrl`;
    return defer(() => this.retryRequest<SourceUrl>({ method: 'GET', url: url() })).pipe(
      map(({ data }) => data),
    );
  }

  /** Retries a request immediately after a server error, with the same request id. */
  retryRequest<Body>(request: HttpConfig, retryCount = 3): Observable<HttpResponse<Body>> {
    return this.api.requestSafe$<Body>(request).pipe(retryIf(isServerError, retryCount));
  }
}
