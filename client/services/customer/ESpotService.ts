import type { Observable } from 'rxjs';
import type { ESpot } from '../../contract/content/eSpot';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import { path } from '../path';
import { ServiceApi } from '../ServiceApi';

/** Content for the web site's e-spots. */
export class ESpotService {
  private readonly api: ServiceApi;

  constructor(auth: AuthInterface) {
    this.api = new ServiceApi(auth, { authentication: 'not-required' });
  }

  getESpot(eSpotId: string): Observable<ESpot> {
    return this.api.get(path`/e-spot/${eSpotId}`);
  }
}
