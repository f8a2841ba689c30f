import { FullPage } from '@/ui/gallery/FullPage';
import { ForcedUpdate } from './ForcedUpdate';
import { RemoteMaintenancePage } from './RemoteMaintenancePage';
import { ServiceMaintenancePage } from './ServiceMaintenancePage';

/** What stands in place of the app. */
export const Pages = () => (
  <>
    <FullPage title="Remote maintenance" Page={RemoteMaintenancePage} />
    <FullPage title="Service maintenance" Page={ServiceMaintenancePage} />
    <FullPage title="Forced update" Page={ForcedUpdate} />
  </>
);
