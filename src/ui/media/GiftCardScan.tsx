import { useState } from 'react';
import { InfoIcon } from '../icons/commonIcons';
import { InformativeModal } from '../modals/InformativeModal';
import { CodeScannerLayout } from '../screen/CodeScannerLayout';
import { useCodeScanner } from '../screen/useCodeScanner';

export type GiftCardScanProps = {
  /** False while the modal around it slides out, when the camera is still running. */
  isVisible: boolean;
  onClose: () => void;
  /** Receives the card's 16 digits, just before `onClose`. */
  onCardMatch: (cardNumber: string) => void;
  /** The user chose "Enter Manually"; called just after `onClose`. */
  onSecondaryInformativePress?: () => void;
};

const cardNumberPattern = /^\d{16}$/;

/** The content of `GiftCardScanModal`: the camera, and a prompt when it finds no card. */
export function GiftCardScan({
  isVisible,
  onClose,
  onCardMatch,
  onSecondaryInformativePress,
}: GiftCardScanProps) {
  const [isPromptVisible, setIsPromptVisible] = useState(false);
  const scanner = useCodeScanner({
    pattern: cardNumberPattern,
    isDisabled: !isVisible || isPromptVisible,
    onCode: (cardNumber) => {
      onCardMatch(cardNumber);
      onClose();
    },
    onTimeout: () => setIsPromptVisible(true),
  });
  const scanAgain = () => {
    setIsPromptVisible(false);
    scanner.scanAgain();
  };
  return (
    <CodeScannerLayout
      title="Scan a Gift Card"
      scanner={scanner}
      onBack={onClose}
      popup={
        <InformativeModal
          isVisible={isPromptVisible}
          HeaderIcon={InfoIcon}
          centerText
          title="Gift Card Not Scanned"
          message="Line up the barcode inside the white box and keep the phone steady"
          onClose={scanAgain}
          primaryButton={{ text: 'Scan Again', onPress: scanAgain }}
          secondaryButton={{
            text: 'Enter Manually',
            color: 'diminished',
            onPress: () => setIsPromptVisible(false),
            // iOS cannot dismiss a modal and the one that presents it at the same time.
            onModalHide: () => {
              onClose();
              onSecondaryInformativePress?.();
            },
          }}
        />
      }
    />
  );
}
