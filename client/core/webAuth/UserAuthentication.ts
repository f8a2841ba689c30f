import { type Observable, of, Subject } from 'rxjs';
import type { ChallengeResponse } from '../../contract/customer/password';
import type { AuthRequestOptions } from '../identity/AuthInterface';
import { AuthService } from '../identity/AuthService';
import { mapToVoid } from '../streams/mapToVoid';
import { uuid } from '../util/uuid';

/** Stores the id that identifies this device in the API's logs. */
export interface DebugIdStorage {
  getDebugId(): string | undefined;
  setDebugId(id: string): void;
}

/** The base of the web strategies that log users in. None of them can re-authenticate automatically. */
export abstract class UserAuthentication extends AuthService {
  protected readonly eventsSubject = new Subject<string>();
  /** "logout" is the only event. */
  readonly events$ = this.eventsSubject.asObservable();

  canReauthenticate(): boolean {
    return false;
  }

  reAuthenticate(): Observable<void> {
    return of(undefined);
  }

  /** `challengeId` comes from the response of `getLoginCode`. */
  loginUsingCode(data: ChallengeResponse, challengeId: string): Observable<void> {
    const url = `/user/challengeResponse/${encodeURIComponent(challengeId)}`;
    return this.request$(
      { method: 'POST', url, data, expectJson: false },
      { authentication: 'not-required' },
    ).pipe(mapToVoid());
  }

  protected needsPricingState({ authentication, pricingState }: AuthRequestOptions): boolean {
    const needed = pricingState ?? authentication;
    return needed === 'required' || needed === 'promote-to-guest';
  }

  protected takeDebugId(storage: DebugIdStorage): string {
    const known = storage.getDebugId();
    if (known) return known;
    const id = uuid();
    storage.setDebugId(id);
    return id;
  }
}
