import { useState } from 'react';
import { logger } from '@/core/api/logger';
import { useTask } from '@/core/streams/useTask';
import { DeliveryService } from '../common/DeliveryService';
import { ChangeZipCode, couldNotRetrieveMessage, outOfRangeMessage } from './ChangeZipCode';

type SameDayDeliveryLocationProps = {
  zipCode: string;
  productId: string;
  quantity: number;
  setZipCode: (zipCode: string) => void;
  close: () => void;
};

/** The ZIP code form of one item. It accepts only a ZIP code that the product can be delivered to. */
export function SameDayDeliveryLocation({
  zipCode,
  productId,
  quantity,
  setZipCode,
  close,
}: SameDayDeliveryLocationProps) {
  const [run, isLoading] = useTask();
  const [errorMessage, setErrorMessage] = useState<string>();

  const updateZipCode = (newZipCode: string) =>
    run(() => DeliveryService.isProductEligible({ sku: productId, quantity, zipCode: newZipCode }), {
      next: (isEligible) => {
        if (!isEligible) return setErrorMessage(outOfRangeMessage);
        setZipCode(newZipCode);
        close();
      },
      error: (error) => {
        logger.error(couldNotRetrieveMessage, error);
        setErrorMessage(couldNotRetrieveMessage);
      },
    });

  return (
    <ChangeZipCode
      zipCode={zipCode}
      updateZipCode={updateZipCode}
      isLoading={isLoading}
      errorMessage={errorMessage}
      setErrorMessage={setErrorMessage}
      onCancel={close}
      withInsetShadow
    />
  );
}
