import { InformativeModal } from '@/ui/modals/InformativeModal';

const message = '\nSorry, you are not connected to the Internet. Please, check your connection settings.\n';

/** Stays until the network is back: there is no way to close it. */
export const NoNetworkModal = ({ isVisible }: { isVisible: boolean }) => (
  <InformativeModal isVisible={isVisible} title="No Network" message={message} centerText hideCloseIcon />
);
