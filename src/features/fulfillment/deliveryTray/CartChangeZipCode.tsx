import type { DeliveryInfoRequestItem } from '@client/contract/catalog/sameDayDelivery';
import { map, type Observable, of, switchMap, toArray } from 'rxjs';
import { DeliveryService } from '../common/DeliveryService';
import { ChangeZipCode } from '../options/ChangeZipCode';
import { useZipCodeCheck } from '../options/useZipCodeCheck';

interface Props {
  zipCode?: string;
  deliveryItems: DeliveryInfoRequestItem[];
  /** Moves the items to same-day delivery. */
  updateDelivery: (zipCode: string) => Observable<unknown>;
  onUpdate: () => void;
  onCancel: () => void;
}

/** The ZIP code form of a cart section. A ZIP code that all items can be delivered to moves them there at once. */
export function CartChangeZipCode({ zipCode, deliveryItems, updateDelivery, onUpdate, onCancel }: Props) {
  const move = (newZipCode: string) =>
    updateDelivery(newZipCode).pipe(
      toArray(),
      map(() => true),
    );

  const form = useZipCodeCheck(
    (newZipCode) =>
      checkAllEligible(newZipCode, deliveryItems).pipe(
        switchMap((isEligible) => (isEligible ? move(newZipCode) : of(false))),
      ),
    onUpdate,
  );

  return <ChangeZipCode {...form} zipCode={zipCode} onCancel={onCancel} />;
}

const checkAllEligible = (zipCode: string, items: DeliveryInfoRequestItem[]) =>
  DeliveryService.checkEligibility({ zipCode, items }).pipe(
    map(({ deliveryEligibleProducts }) =>
      deliveryEligibleProducts.every(({ method }) => (method.SDD?.availableQuantity ?? 0) > 0),
    ),
  );
