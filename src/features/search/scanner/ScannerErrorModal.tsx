import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { InfoIcon } from '@/ui/icons/commonIcons';
import { InformativeModal } from '@/ui/modals/InformativeModal';

interface Props {
  isVisible: boolean;
  title: string;
  message: string;
  /** Must hide the modal; the search screen opens once it has gone. */
  onSearchProducts: () => void;
  /** For "Scan Again" and every other way of closing it. */
  onClose: () => void;
}

/** Says why a scan led nowhere, and offers another try or the search. */
export const ScannerErrorModal = ({ onSearchProducts, ...modal }: Props) => (
  <InformativeModal
    {...modal}
    centerText
    HeaderIcon={InfoIcon}
    primaryButton={{ text: 'Scan Again', onPress: modal.onClose }}
    secondaryButton={{
      text: 'Search for Products',
      color: 'diminished',
      onPress: onSearchProducts,
      onModalHide: () => NavigationService.navigate(Routes.Search({})),
    }}
  />
);
