import type { SelfServiceBuilderConfig } from '@client/contract/catalog/selfServiceBuilder';
import { defer, type Observable } from 'rxjs';
import { APIClient } from '../api/APIClient';

export const SelfServedBundleBuilderService = {
  /** With `flow`, the configuration contains only that flow's steps. */
  getConfiguration: (id: string, flow?: string): Observable<SelfServiceBuilderConfig> =>
    defer(() => {
      const { selfServiceBundleBuilder } = APIClient;
      return flow
        ? selfServiceBundleBuilder.getConfigurationByIdAndFlow({ id, flow })
        : selfServiceBundleBuilder.getConfigurationById({ id });
    }),
};
