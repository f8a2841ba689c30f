import { lastValueFrom, NEVER, type Observable, of } from 'rxjs';
import type { HttpConfig, HttpResponse } from '../../contract/registry/http';
import type { AuthRequestOptions } from '../identity/AuthInterface';
import { AuthService } from '../identity/AuthService';

/** The base of the strategies that never log a user in. */
export abstract class AnonymousAuthentication extends AuthService {
  /** Never emits. */
  readonly events$: Observable<string> = NEVER;

  /** The strategy's name, for error messages. */
  protected abstract readonly strategyName: string;

  request<Data = unknown>(config: HttpConfig, options: AuthRequestOptions): Promise<HttpResponse<Data>> {
    return lastValueFrom(this.request$<Data>(config, options));
  }

  isGenericUser(): boolean {
    return true;
  }

  canReauthenticate(): boolean {
    return false;
  }

  reAuthenticate(): Observable<void> {
    return of(undefined);
  }

  loginRegisteredUser(): never {
    throw new Error(`Cannot login when using ${this.strategyName}`);
  }

  createUserProfile(): never {
    throw new Error(`Cannot create user when using ${this.strategyName}`);
  }

  protected refuseUserRequests({ authentication }: AuthRequestOptions): void {
    if (authentication !== 'not-required') {
      throw new Error(`Cannot call authenticated requests using ${this.strategyName}`);
    }
  }
}
