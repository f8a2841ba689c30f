import type { Observable } from 'rxjs';
import type { InternalLinksResponse } from '../../contract/content/internalLinks';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import { ServiceApi } from '../ServiceApi';

/** Links from a page of the web site to related ones. */
export class InternalLinksService {
  private readonly api: ServiceApi;

  constructor(auth: AuthInterface) {
    this.api = new ServiceApi(auth, { authentication: 'not-required' });
  }

  /** `url` is the page's URL. */
  getInternalLinks(url: string): Observable<InternalLinksResponse> {
    return this.api.get('/internalLinks', { url });
  }
}
