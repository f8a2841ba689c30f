import type { Observable } from 'rxjs';
import type { HttpConfig, HttpResponse } from '../../contract/registry/http';
import type { Api } from '../http/Api';
import { handleHTTPError } from '../http/handleHTTPError';
import type { AuthRequestOptions } from '../identity/AuthInterface';
import { retryRead } from '../identity/retryRead';
import { mapError } from '../streams/mapError';
import { AnonymousAuthentication } from './AnonymousAuthentication';

/** For programs that only request public data. */
export class NullAuthentication extends AnonymousAuthentication {
  protected readonly strategyName = 'NullAuthentication';

  constructor(private readonly api: Api) {
    super();
  }

  /**
   * Throws synchronously when the operation needs a user. One that needs a pricing state is sent without it.
   */
  request$<Data = unknown>(config: HttpConfig, options: AuthRequestOptions): Observable<HttpResponse<Data>> {
    this.refuseUserRequests(options);
    const headers = { ...config.headers, 'x-auth-method': 'json-web-token' };
    return this.api
      .request$<Data>({ ...config, headers }, { userType: 'generic' })
      .pipe(retryRead(config, options), mapError(handleHTTPError));
  }
}
