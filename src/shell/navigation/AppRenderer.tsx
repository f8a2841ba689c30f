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

interface Props {
  isInitialized: boolean;
  isRefreshingPricingState: boolean;
  networkState: NetworkState;
}

/** Renders the app, or a replacement page while it can't be used. Nothing is rendered behind the splash. */
export function AppRenderer({ isInitialized, isRefreshingPricingState, networkState }: Props) {
  const isInRemoteMaintenance = useSelector(getIsInRemoteMaintenance);
  const isInServiceMaintenance = useSelector(getIsInServiceMaintenance);
  const isVersionSupported = useSelector(getIsVersionSupported);
  // Offline, we can't know whether maintenance is still on; the network notice shows instead.
  const mayBeOnline = networkState.isInternetReachable !== false;

  if (isInRemoteMaintenance && mayBeOnline) return <RemoteMaintenancePage />;
  if (!isVersionSupported) return <ForcedUpdate />;
  if (isInServiceMaintenance && mayBeOnline) return <ServiceMaintenancePage />;
  if (!isInitialized) return null;
  return <LoadingAppWrapperContainer isRefreshingPricingState={isRefreshingPricingState} />;
}
