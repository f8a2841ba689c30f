import type { NetworkState } from '@client/core/http/NetworkStateService';
import { useSelector } from 'react-redux';
import {
  getIsInRemoteMaintenance,
  getIsInServiceMaintenance,
  getIsVersionSupported,
} from '@/core/store/config';
import { ForcedUpdate } from '../notices/ForcedUpdate';
import { RemoteMaintenancePage } from '../notices/RemoteMaintenancePage';
import { ServiceMaintenancePage } from '../notices/ServiceMaintenancePage';
import { LoadingAppWrapperContainer } from './LoadingAppWrapperContainer';

type AppRendererProps = {
  isInitialized: boolean;
  isRefreshingPricingState: boolean;
  networkState: NetworkState;
};

/** Shows the app, or a page in its place while it can't be used. Behind the splash there is nothing yet. */
export function AppRenderer({ isInitialized, isRefreshingPricingState, networkState }: AppRendererProps) {
  const isInRemoteMaintenance = useSelector(getIsInRemoteMaintenance);
  const isInServiceMaintenance = useSelector(getIsInServiceMaintenance);
  const isVersionSupported = useSelector(getIsVersionSupported);
  // Without the internet nobody knows whether the shop is still closed; another notice says what is wrong then.
  const mayBeOnline = networkState.isInternetReachable !== false;

  if (isInRemoteMaintenance && mayBeOnline) return <RemoteMaintenancePage />;
  if (!isVersionSupported) return <ForcedUpdate />;
  if (isInServiceMaintenance && mayBeOnline) return <ServiceMaintenancePage />;
  if (!isInitialized) return null;
  return <LoadingAppWrapperContainer isRefreshingPricingState={isRefreshingPricingState} />;
}
