import { leaveApp } from '@/platform/system/backKey';
import { InformativeModal } from '@/ui/modals/InformativeModal';
import { useLatest } from '../notices/useLatest';

const message = '\nSorry, you are not connected to the Internet. Please, check your connection settings.\n';

/** Stays until the network is back: there is no way to close it. */
export function NoNetworkModal({ isVisible }: { isVisible: boolean }) {
  // Keeps the modal's code out of start-up.
  const wasEverVisible = useLatest(isVisible || undefined);
  if (!wasEverVisible) return null;
  return (
    <InformativeModal
      isVisible={isVisible}
      title="No Network"
      message={message}
      centerText
      hideCloseIcon
      onBackButtonPress={leaveApp}
    />
  );
}
