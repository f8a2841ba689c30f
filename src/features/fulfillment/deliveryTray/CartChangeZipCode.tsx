import type { DeliveryInfoRequestItem } from '@client/contract/catalog/sameDayDelivery';
import { useState } from 'react';
import { map, type Observable, of, switchMap, tap, toArray } from 'rxjs';
import { logger } from '@/core/api/logger';
import { useTask } from '@/core/streams/useTask';
import { CartService } from '@/core/thunks/CartService';
import { DeliveryService } from '../common/DeliveryService';
import { ChangeZipCode, couldNotRetrieveMessage, outOfRangeMessage } from '../options/ChangeZipCode';

type CartChangeZipCodeProps = {
  zipCode?: string;
  deliveryItems: DeliveryInfoRequestItem[];
  /** Moves the items to same-day delivery. */
  updateDelivery: (zipCode: string) => Observable<unknown>;
  onUpdate: (zipCode: string) => void;
  onCancel: () => void;
};

/** The ZIP code form of a cart section. A ZIP code that all items can be delivered to moves them there at once. */
export function CartChangeZipCode({
  zipCode,
  deliveryItems,
  updateDelivery,
  onUpdate,
  onCancel,
}: CartChangeZipCodeProps) {
  const [run, isLoading] = useTask();
  const [errorMessage, setErrorMessage] = useState<string>();

  const move = (newZipCode: string) =>
    updateDelivery(newZipCode).pipe(
      // The tray can be closed when the server already has the change.
      tap({ unsubscribe: () => CartService.refresh() }),
      toArray(),
      map(() => true),
    );

  const updateZipCode = (newZipCode: string) =>
    run(
      () =>
        checkAllEligible(newZipCode, deliveryItems).pipe(
          switchMap((isEligible) => (isEligible ? move(newZipCode) : of(false))),
        ),
      {
        next: (isMoved) => {
          if (!isMoved) return setErrorMessage(outOfRangeMessage);
          onUpdate(newZipCode);
          CartService.refresh();
        },
        error: (error) => {
          logger.error(couldNotRetrieveMessage, error);
          setErrorMessage(couldNotRetrieveMessage);
        },
      },
    );

  return (
    <ChangeZipCode
      zipCode={zipCode}
      updateZipCode={updateZipCode}
      isLoading={isLoading}
      errorMessage={errorMessage}
      setErrorMessage={setErrorMessage}
      onCancel={onCancel}
    />
  );
}

const checkAllEligible = (zipCode: string, items: DeliveryInfoRequestItem[]) =>
  DeliveryService.checkEligibility({ zipCode, items }).pipe(
    map(({ deliveryEligibleProducts }) =>
      deliveryEligibleProducts.every(({ method }) => (method.SDD?.availableQuantity ?? 0) > 0),
    ),
  );
