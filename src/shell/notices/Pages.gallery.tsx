import { FullPage } from '@/ui/gallery/FullPage';
import { ForcedUpdate } from './ForcedUpdate';
import { RemoteMaintenancePage } from './RemoteMaintenancePage';
import { ServiceMaintenancePage } from './ServiceMaintenancePage';

/** The pages that replace the app. */
export const Pages = () => (
  <>
    <FullPage title="Remote maintenance" Page={RemoteMaintenancePage} />
    <FullPage title="Service maintenance" Page={ServiceMaintenancePage} />
    <FullPage title="Forced update" Page={ForcedUpdate} />
  </>
);
