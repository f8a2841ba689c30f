import type { Observable } from 'rxjs';
import type { InternalLinksResponse } from '../../contract/content/internalLinks';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import { requestBody } from '../requestBody';

/** Links from a page of the web site to related ones. */
export class InternalLinksService {
  constructor(private readonly auth: AuthInterface) {}

  /** `url` is the page's URL. */
  getInternalLinks(url: string): Observable<InternalLinksResponse> {
    return requestBody(this.auth, () => ({ method: 'GET', url: '/internalLinks', params: { url } }), {
      authentication: 'not-required',
    });
  }
}
