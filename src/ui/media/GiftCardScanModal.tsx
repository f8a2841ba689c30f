import { FullScreenModal } from '../modals/FullScreenModal';
import { GiftCardScan, type GiftCardScanProps } from './GiftCardScan';

interface Props extends GiftCardScanProps {
  /** Runs when the scanner has left the screen: the place to open another one. */
  onModalHide?: () => void;
}

/** A full-screen scanner that reads a gift card's number from its barcode. */
export const GiftCardScanModal = ({ onModalHide, ...props }: Props) => (
  <FullScreenModal
    isVisible={props.isVisible}
    accessibilityLabel="Scan a Gift Card"
    onBackButtonPress={props.onClose}
    onModalHide={onModalHide}
  >
    <GiftCardScan {...props} />
  </FullScreenModal>
);
