import { DeliveryService } from '../common/DeliveryService';
import { ChangeZipCode } from './ChangeZipCode';
import { useZipCodeCheck } from './useZipCodeCheck';

interface Props {
  zipCode: string;
  productId: string;
  quantity: number;
  setZipCode: (zipCode: string) => void;
  close: () => void;
}

/** The ZIP code form of one item. It accepts only a ZIP code that the product can be delivered to. */
export function SameDayDeliveryLocation({ zipCode, productId, quantity, setZipCode, close }: Props) {
  const form = useZipCodeCheck(
    (newZipCode) => DeliveryService.isProductEligible({ sku: productId, quantity, zipCode: newZipCode }),
    (newZipCode) => {
      setZipCode(newZipCode);
      close();
    },
  );

  return <ChangeZipCode {...form} zipCode={zipCode} onCancel={close} withInsetShadow />;
}
