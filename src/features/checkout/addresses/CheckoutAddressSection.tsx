import type { Address } from '@client/contract/customer/address';
import { useIsFocused } from '@react-navigation/native';
import { memo, useEffect, useState } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { useSelector } from 'react-redux';
import { finalize, tap } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { useFocusCheck } from '@/core/navigation/useFocusCheck';
import { getIsAddressLoading, getUserAddresses } from '@/core/store/addresses';
import { getIsShippingAddressUnknown, getShippingAddress } from '@/core/store/checkout';
import { useActions } from '@/core/store/useActions';
import { ignoreLoggedError } from '@/core/streams/ignoreLoggedError';
import { CartService } from '@/core/thunks/CartService';
import { fetchShippingAddress, updateCheckoutState } from '@/core/thunks/checkoutActions';
import {
  filterAddressByZip,
  getShippingAddressCandidate,
} from '@/features/fulfillment/common/deliveryAddressUtils';
import type { UpdateGate } from '@/features/fulfillment/common/UpdateGate';
import { ownSize } from '@/ui/base/ownSize';
import { palette } from '@/ui/base/palette';
import { cardShadow, scale } from '@/ui/base/scale';
import { LoadingIndicator } from '@/ui/screen/LoadingIndicator';
import { AddressSummary } from './AddressSummary';
import { CheckoutAddressAddButton } from './CheckoutAddressAddButton';
import { SectionTitle } from './SectionTitle';

const actions = { fetchShippingAddress, updateCheckoutState };

interface Props {
  /** The order cannot be placed, so no address is picked and none can be changed. */
  disabled?: boolean;
  isResettingCheckout?: boolean;
  /** The ZIP code of the order's same-day delivery. An address outside it counts as missing. */
  sddZip?: string;
  highlightMissingInformation?: boolean;
  onUpdateInitiated: UpdateGate;
  containerStyle?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
}

/** The checkout's "Shipping Address". While the order has none, it takes one from the address book. */
export const CheckoutAddressSection = memo(function CheckoutAddressSection({
  disabled = false,
  isResettingCheckout = false,
  sddZip,
  highlightMissingInformation = false,
  onUpdateInitiated,
  containerStyle,
  titleStyle,
}: Props) {
  const address = filterAddressByZip(useSelector(getShippingAddress), sddZip);
  const isBusy = useSelector(getIsAddressLoading) || isResettingCheckout;
  const isUnknown = useUnknownAddress(isBusy);
  const isInFront = useFocusCheck();
  const isReady = useAutomaticAddress({ isBusy, isNeeded: !address && !isUnknown && !disabled, sddZip });

  const title = <SectionTitle text="Shipping Address" textStyle={titleStyle} />;
  // A known address stays while the address book loads again, which it does on each return to the cart.
  if (!address && (isBusy || !isReady)) {
    return (
      <View>
        {title}
        <LoadingIndicator visible style={ownSize} />
      </View>
    );
  }

  const openPicker = () => {
    if (isInFront()) NavigationService.navigate(Routes.CheckoutAddressPicker({ sddZip }));
  };
  return (
    <View style={containerStyle}>
      {title}
      {address ? (
        <AddressSummary
          address={address}
          disabled={disabled}
          editAddress={() => onUpdateInitiated(openPicker)}
          style={styles.summary}
        />
      ) : (
        <CheckoutAddressAddButton
          hasShadow
          disabled={disabled}
          sddZip={sddZip}
          style={highlightMissingInformation && styles.missing}
        />
      )}
    </View>
  );
});

/** Loads the shipping address again when that has failed: the order has one, and another must not take its place. */
function useUnknownAddress(isBusy: boolean): boolean {
  const store = useActions(actions);
  const isUnknown = useSelector(getIsShippingAddressUnknown);
  const isFocused = useIsFocused();

  useEffect(() => {
    if (isBusy || !isFocused || !isUnknown) return;
    const request = store.fetchShippingAddress().subscribe({
      // Without an address, one is picked from the book, which reloads the cart as well.
      next: (address) => address && CartService.refresh({ forceLock: true }),
      error: ignoreLoggedError,
    });
    return () => request.unsubscribe();
  }, [isBusy, isFocused, isUnknown, store]);
  return isUnknown;
}

/** Makes the best saved address the shipping address when one is needed. Returns true once the first try has ended. */
function useAutomaticAddress({
  isBusy,
  isNeeded,
  sddZip,
}: {
  isBusy: boolean;
  isNeeded: boolean;
  sddZip?: string;
}) {
  const store = useActions(actions);
  const addresses = useSelector(getUserAddresses);
  const isFocused = useIsFocused();
  const [isReady, setIsReady] = useState(false);

  useEffect(() => {
    if (isBusy || !isFocused) return;
    const candidate = getShippingAddressCandidate(addresses, sddZip);
    if (!isNeeded || !candidate) return setIsReady(true);

    const shipTo = (shippingAddress?: Address) => store.updateCheckoutState({ shippingAddress });
    const change$ = APIClient.cart.setShippingAddress(candidate.addressId).pipe(
      // If only the response was lost, the parcel no longer goes to an address that is outside the ZIP code.
      tap({ next: () => shipTo(candidate), error: () => shipTo(undefined) }),
    );
    const request = CartService.change(change$, { forceLock: true, shouldTrackShippingInfo: true })
      .pipe(finalize(() => setIsReady(true)))
      // The shopper didn't ask for this, and gets the add button instead.
      .subscribe({ error: (error) => logger.warn('Error while setting shipping address', error) });
    return () => request.unsubscribe();
  }, [isBusy, isFocused, isNeeded, addresses, sddZip, store]);

  return isReady;
}

const styles = StyleSheet.create({
  summary: {
    ...cardShadow,
    marginHorizontal: scale(16),
    padding: scale(12),
    paddingLeft: scale(16),
    borderRadius: scale(4),
    backgroundColor: palette.pure,
  },
  missing: { borderColor: palette.darkRed },
});
