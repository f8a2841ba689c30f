import type { NetworkState } from '@client/core/http/NetworkStateService';
import { APIClient } from '@/core/api/APIClient';
import { leaveApp } from '@/platform/system/backKey';
import { InformativeModal } from '@/ui/modals/InformativeModal';
import { useWasEver } from '@/ui/modals/useWasEver';

const message = '\nSorry, you are not connected to the Internet. Please, check your connection settings.\n';

const tryAnyway = {
  text: 'Try Anyway',
  onPress: () => APIClient.networkStateService.assumeReachable(),
};

/**
 * Stays until the network is back. Some networks only block the test by which the phone decides that: while it is
 * connected to one, the user may try all the same.
 */
export function NoNetworkModal({ networkState }: { networkState: NetworkState }) {
  const isVisible = networkState.isInternetReachable === false;
  if (!useWasEver(isVisible)) return null;
  return (
    <InformativeModal
      isVisible={isVisible}
      title="No Network"
      message={message}
      centerText
      hideCloseIcon
      primaryButton={networkState.isConnected ? tryAnyway : undefined}
      onBackButtonPress={leaveApp}
    />
  );
}
