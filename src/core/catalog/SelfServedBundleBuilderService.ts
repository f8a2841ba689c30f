import type { SelfServiceBuilderConfig } from '@client/contract/catalog/selfServiceBuilder';
import { defer, type Observable } from 'rxjs';
import { APIClient } from '../api/APIClient';

export const SelfServedBundleBuilderService = {
  /** With the steps of the flow alone, when one is given. */
  getConfiguration: (id: string, flow?: string): Observable<SelfServiceBuilderConfig> =>
    defer(() => {
      const { selfServiceBundleBuilder } = APIClient;
      return flow
        ? selfServiceBundleBuilder.getConfigurationByIdAndFlow({ id, flow })
        : selfServiceBundleBuilder.getConfigurationById({ id });
    }),
};
