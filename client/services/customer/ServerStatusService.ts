import { map, type Observable } from 'rxjs';
import type { ServerStatusResponse } from '../../contract/content/serverStatus';
import type { Api } from '../../core/http/Api';
import { optionallySharedRequest } from '../../core/streams/optionallySharedRequest';

/** Probes the API's health, without an identity. */
export class ServerStatusService {
  /** Any response means that the API is up. Fails with the transport's own errors. */
  readonly getServerStatus: () => Observable<ServerStatusResponse>;

  constructor(api: Pick<Api, 'request$'>, sharedRequests: { getServerStatus?: boolean } = {}) {
    this.getServerStatus = optionallySharedRequest(sharedRequests.getServerStatus, () =>
      api
        .request$<ServerStatusResponse>({ method: 'GET', url: '/serverStatus' })
        .pipe(map(({ data }) => data)),
    );
  }
}
