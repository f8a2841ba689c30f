import { map, type Observable } from 'rxjs';
import type { ServerStatusResponse } from '../../contract/content/serverStatus';
import type { HttpClient } from '../../core/http/HttpClient';

/** Probes the API's health. */
export class ServerStatusService {
  constructor(private readonly api: Pick<HttpClient, 'request'>) {}

  getServerStatus(): Observable<ServerStatusResponse> {
    return this.api
      .request<ServerStatusResponse>({ method: 'GET', url: '/serverStatus' })
      .pipe(map(({ data }) => data));
  }
}
