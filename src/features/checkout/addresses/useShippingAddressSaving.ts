import type { DeliveryAddress } from '@client/contract/commerce/deliveryEngine';
import type { Address } from '@client/contract/customer/address';
import { useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { switchMap } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { useFocusCheck } from '@/core/navigation/useFocusCheck';
import { useActions } from '@/core/store/useActions';
import { toItsEnd } from '@/core/streams/toItsEnd';
import { useTask } from '@/core/streams/useTask';
import { extractErrorMessage } from '@/core/texts/extractErrorMessage';
import { isSameZipCode } from '@/core/texts/isSameZipCode';
import { saveOrReplaceAddress } from '@/core/thunks/addressesActions';
import { CartService } from '@/core/thunks/CartService';
import { setShippingAddress } from '@/core/thunks/checkoutActions';
import { ToastService } from '@/core/toasts/ToastService';
import { toDeliveryAddress } from '@/features/fulfillment/common/deliveryAddressUtils';

const actions = { saveOrReplaceAddress, setShippingAddress };

interface Choices {
  enteredAddress: Address;
  suggestedAddresses: DeliveryAddress[];
}

interface Options {
  shouldBeDefault: boolean;
  sddZip?: string;
  updateForm: (address: Address) => void;
  /** The shopper chose a suggestion outside the same-day ZIP code. */
  onOtherZip: () => void;
  onFailure: () => void;
}

/**
 * The steps behind "Save": verify the address, let the shopper choose among its corrections, store it, and ship the
 * order to it. `verification` holds the props of `VerifyAddressModal`, once there is something to choose.
 */
export function useShippingAddressSaving({
  shouldBeDefault,
  sddZip,
  updateForm,
  onOtherZip,
  onFailure,
}: Options) {
  const store = useActions(actions);
  const isInFront = useFocusCheck();
  const [runCheck, isVerifying] = useTask();
  const [runSave, isSaving] = useTask();
  const [errorMessage, setErrorMessage] = useState<string>();
  const [choices, setChoices] = useState<Choices | undefined>(undefined);
  const [isChoosing, setIsChoosing] = useState(false);
  const chosenAddress = useRef<Address | undefined>(undefined);

  const saveAndShipTo = (address: Address) => {
    const isDefault = shouldBeDefault || address.isDefaultUserAddress;
    const change$ = store.saveOrReplaceAddress(address, { isDefault, onCreated: updateForm }).pipe(
      switchMap((saved) => {
        if (!saved) throw new Error('Error trying to save the address');
        return store.setShippingAddress(saved);
      }),
    );
    // In one go, or an order that is placed right after leaving would go to the former address.
    return toItsEnd(CartService.change(change$, false), { onUnheardError: ToastService.showErrorToast });
  };
  const submit = (address: Address) => {
    setErrorMessage(undefined);
    runSave(() => saveAndShipTo(address), {
      complete: () => {
        if (isInFront()) NavigationService.navigate(Routes.CartCheckout());
      },
      error: (error) => {
        logger.warn('Error while setting shipping address', error);
        logger.warn('Error while updating delivery information', error);
        setErrorMessage(extractErrorMessage(error));
        onFailure();
      },
    });
  };
  const save = (enteredAddress: Address) => {
    Keyboard.dismiss();
    runCheck(() => APIClient.delivery.verifyAddress(toDeliveryAddress(enteredAddress)), {
      next: ({ isValid, addressCandidates }) => {
        if (isValid || !addressCandidates?.[0]) return submit(enteredAddress);
        setChoices({ enteredAddress, suggestedAddresses: addressCandidates });
        setIsChoosing(true);
      },
      // The check is a courtesy, and must not keep anybody from ordering.
      error: (error) => {
        logger.error('Error while verifying address', error);
        submit(enteredAddress);
      },
    });
  };

  const dismiss = () => {
    chosenAddress.current = undefined;
    setIsChoosing(false);
  };
  const verification = choices && {
    ...choices,
    isVisible: isChoosing,
    onDismiss: dismiss,
    onBackButtonPress: dismiss,
    chooseAddress: (address: Address) => {
      dismiss();
      if (sddZip && !isSameZipCode(address.zipCode, sddZip)) return onOtherZip();
      updateForm(address);
      chosenAddress.current = address;
    },
    onModalHide: () => {
      const address = chosenAddress.current;
      chosenAddress.current = undefined;
      if (address) submit(address);
    },
  };
  return { save, isSaving: isVerifying || isSaving, errorMessage, verification };
}
