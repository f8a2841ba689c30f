import type { Observable } from 'rxjs';
import type { HttpConfig, HttpResponse } from '../../contract/registry/http';
import type { Api } from '../http/Api';
import { handleHTTPError } from '../http/handleHTTPError';
import type { AuthRequestOptions } from '../identity/AuthInterface';
import { mapError } from '../streams/mapError';
import { AnonymousAuthentication } from './AnonymousAuthentication';
import { retryReads } from './retryReads';

/** For programs that only ask what everybody may know. */
export class NullAuthentication extends AnonymousAuthentication {
  protected readonly strategyName = 'NullAuthentication';

  constructor(private readonly api: Api) {
    super();
  }

  /** Throws at the call when the operation needs a user. One that needs a pricing state goes out without. */
  request$<Data = unknown>(config: HttpConfig, options: AuthRequestOptions): Observable<HttpResponse<Data>> {
    this.refuseUserRequests(options);
    const headers = { ...config.headers, 'x-auth-method': 'json-web-token' };
    return this.api
      .request$<Data>({ ...config, headers }, { userType: 'generic' })
      .pipe(retryReads(config, options.retryRequestCount), mapError(handleHTTPError));
  }
}
