import type { Observable } from 'rxjs';
import type { Component } from '../../contract/content/component';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import { path } from '../path';
import { ServiceApi } from '../ServiceApi';

/** Managed content. */
export class ComponentService {
  private readonly api: ServiceApi;

  constructor(auth: AuthInterface) {
    this.api = new ServiceApi(auth, { authentication: 'not-required', retryIfDifferentUser: true });
  }

  getComponent(componentId: string): Observable<Component> {
    return this.api.get(path`/component/${componentId}`);
  }
}
