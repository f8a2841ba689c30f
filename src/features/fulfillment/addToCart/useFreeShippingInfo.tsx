import { useState } from 'react';
import { InfoButton } from '@/ui/controls/InfoButton';
import { FreeShippingInfoModal } from './FreeShippingInfoModal';

/**
 * The info button of a factory-direct option and the modal that it opens. Render the modal outside the option: touches
 * in a modal bubble up to the components around it.
 */
export function useFreeShippingInfo() {
  // Undefined until first opened, so that a card in a list doesn't pay for the modal.
  const [isVisible, setIsVisible] = useState<boolean | undefined>(undefined);
  return {
    infoButton: (
      <InfoButton
        accessibilityLabel="Free shipping info"
        accessibilityHint="More information about free shipping policy"
        onPress={() => setIsVisible(true)}
      />
    ),
    infoModal: isVisible !== undefined && (
      <FreeShippingInfoModal isVisible={isVisible} onBackButtonPress={() => setIsVisible(false)} />
    ),
  };
}
