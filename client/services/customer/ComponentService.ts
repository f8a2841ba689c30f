import type { Observable } from 'rxjs';
import type { Component } from '../../contract/content/component';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import { path } from '../path';
import { requestBody } from '../requestBody';

/** Managed content. */
export class ComponentService {
  constructor(private readonly auth: AuthInterface) {}

  getComponent(componentId: string): Observable<Component> {
    return requestBody(this.auth, () => ({ method: 'GET', url: path`/component/${componentId}` }), {
      authentication: 'not-required',
      retryIfDifferentUser: true,
    });
  }
}
