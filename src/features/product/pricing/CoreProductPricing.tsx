import { useState } from 'react';
import type { StyleProp, TextStyle } from 'react-native';
import type { ProductPriceAsyncState } from '@/core/catalog/ProductPriceAsyncState';
import { FullScreenModal } from '@/ui/modals/FullScreenModal';
import { CoreChargeInfo } from '../common/CoreChargeInfo';
import { CorePrice } from './CorePrice';

interface Props {
  price: ProductPriceAsyncState;
  coreChargeModalVisible: boolean;
  setCoreChargeModalVisible: (isVisible: boolean) => void;
  concise?: boolean;
  textStyle?: StyleProp<TextStyle>;
}

/** A price's core charge, if it has one, and the modal that explains it. */
export function CoreProductPricing({
  price,
  coreChargeModalVisible,
  setCoreChargeModalVisible,
  concise,
  textStyle,
}: Props) {
  // The modal is mounted only from its opening to the end of its exit: a list has many of these lines.
  const [hasModal, setHasModal] = useState(false);
  if (coreChargeModalVisible && !hasModal) setHasModal(true);

  const corePrice = price.item?.corePrice;
  if (!corePrice) return null;
  const close = () => setCoreChargeModalVisible(false);
  return (
    <>
      <CorePrice
        price={corePrice}
        concise={concise}
        textStyle={textStyle}
        onPress={() => setCoreChargeModalVisible(true)}
      />
      {hasModal && (
        <FullScreenModal
          accessibilityLabel="Refundable Core Charge"
          isVisible={coreChargeModalVisible}
          onBackButtonPress={close}
          onModalHide={() => setHasModal(false)}
        >
          <CoreChargeInfo onBackButtonPress={close} />
        </FullScreenModal>
      )}
    </>
  );
}
