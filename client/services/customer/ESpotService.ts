import type { Observable } from 'rxjs';
import type { ESpot } from '../../contract/content/eSpot';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import { path } from '../path';
import { requestBody } from '../requestBody';

/** Content for the web site's e-spots. */
export class ESpotService {
  constructor(private readonly auth: AuthInterface) {}

  getESpot(eSpotId: string): Observable<ESpot> {
    return requestBody(this.auth, () => ({ method: 'GET', url: path`/e-spot/${eSpotId}` }), {
      authentication: 'not-required',
    });
  }
}
