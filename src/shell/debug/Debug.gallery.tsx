import { FullPage } from '@/ui/gallery/FullPage';
import { DebugDashboard } from './DebugDashboard';
import { DebugInformationContainer } from './DebugInformationContainer';

export const Debug = () => (
  <>
    <FullPage title="DebugDashboard" Page={DebugDashboard} />
    <FullPage title="DebugInformationContainer" Page={DebugInformationContainer} />
  </>
);
