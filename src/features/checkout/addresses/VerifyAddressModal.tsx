/*
 * Shows a full-screen modal with the candidates found for a typed address, then the typed address
 * itself below an "OR" divider. Each candidate is first merged with the typed address, so
 * `chooseAddress` receives the same type whichever button is pressed. The modal holds no state of
 * its own: it reports a choice or a dismissal through its callbacks, and the caller decides what
 * is saved and when the modal goes away.
 */
import type { DeliveryAddress } from '@client/contract/commerce/deliveryEngine';
import type { Address } from '@client/contract/customer/address';
import { StyleSheet, View } from 'react-native';
import { enhanceAddressWithDeliveryAddress } from '@/features/fulfillment/common/deliveryAddressUtils';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { ActionButton } from '@/ui/controls/ActionButton';
import { CloseButton } from '@/ui/controls/CloseButton';
import { Icon } from '@/ui/controls/Icon';
import { commonStyles } from '@/ui/display/commonStyles';
import { Divider } from '@/ui/display/Divider';
import { WarningCircleIcon } from '@/ui/icons/commonIcons';
import type { CustomModalProps } from '@/ui/modals/CustomModal';
import { FullScreenModal } from '@/ui/modals/FullScreenModal';
import { BaseHeaderLayout } from '@/ui/screen/BaseHeaderLayout';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { AddressSummary } from './AddressSummary';

const infoIconSize = scale(40);
const title = 'Verify Your Address';

/**
 * `children` is left out because the content is built here; the other modal props pass through to
 * `FullScreenModal`.
 */
interface Props extends Omit<CustomModalProps, 'children'> {
  enteredAddress: Address;
  suggestedAddresses: readonly DeliveryAddress[];
  /** The shopper closes the modal, or wants to edit what they typed. */
  onDismiss: () => void;
  /**
   * Receives a merged suggestion or the `enteredAddress` object itself, not a bare
   * `DeliveryAddress`.
   */
  chooseAddress: (address: Address) => void;
}

/** Offers the close matches of an address that could not be verified, and the address as it was typed. */
export function VerifyAddressModal({
  enteredAddress,
  suggestedAddresses,
  onDismiss,
  chooseAddress,
  ...modal
}: Props) {
  // A match is a `DeliveryAddress`, so it is combined with what was typed to give an `Address`.
  // The order of the matches is kept, and an empty list leaves just the typed address to choose.
  const suggestions = suggestedAddresses.map((match) =>
    enhanceAddressWithDeliveryAddress(enteredAddress, match),
  );
  // The caller's props are spread last and can therefore replace the label and both animations.
  // `onDismiss` was taken out of them above, so it is wired to the close button and to the edit
  // action of the typed address.
  return (
    <FullScreenModal accessibilityLabel={title} animationIn="zoomIn" animationOut="zoomOut" {...modal}>
      <ScreenLayout
        withScrollView
        style={{ container: commonStyles.pureBackground, scrollViewContent: styles.content }}
        header={
          <BaseHeaderLayout hideBorders>
            <CloseButton closePage={onDismiss} accessibilityLabel="Dismiss Address Verification" />
          </BaseHeaderLayout>
        }
      >
        <View style={styles.icon}>
          <Icon Image={WarningCircleIcon} imageSize={infoIconSize} />
        </View>
        <ScaledText accessibilityRole="header" style={styles.title}>
          {title}
        </ScaledText>
        <ScaledText style={styles.message}>
          We are unable to verify your delivery address, but found a close match. Please make sure it is
          correct.
        </ScaledText>
        <View style={styles.suggestions}>
          {suggestions.map((address, index) => (
            <AddressChoice
              // biome-ignore lint/suspicious/noArrayIndexKey: suggestions have no id and never move
              key={index}
              address={address}
              isSuggestion
              onSelect={() => chooseAddress(address)}
            />
          ))}
        </View>
        <Divider label="OR" style={styles.divider} labelStyle={typography.smallBold} />
        <AddressChoice
          address={enteredAddress}
          isSuggestion={false}
          onSelect={() => chooseAddress(enteredAddress)}
          onEditAddress={onDismiss}
        />
      </ScreenLayout>
    </FullScreenModal>
  );
}

interface AddressChoiceProps {
  address: Address;
  isSuggestion: boolean;
  onSelect: () => void;
  onEditAddress?: () => void;
}

/**
 * Suggestions come without `onEditAddress`, so editing is offered for the typed address alone.
 */
function AddressChoice({ address, isSuggestion, onSelect, onEditAddress }: AddressChoiceProps) {
  // The same words label the summary and serve as the button's hint. The buttons all read "Select
  // Address", so without the hint a screen reader could not tell them apart.
  const addressLabel = isSuggestion ? 'Suggested Address' : 'Entered Address';
  return (
    <View style={styles.choice}>
      <AddressSummary
        address={address}
        addressLabel={addressLabel}
        editAddress={onEditAddress}
        style={styles.summary}
      />
      <ActionButton onPress={onSelect} accessibilityHint={addressLabel}>
        Select Address
      </ActionButton>
    </View>
  );
}

const styles = StyleSheet.create({
  content: { padding: scale(16), paddingTop: scale(40) },
  icon: { alignItems: 'center' },
  title: { ...typography.title, marginTop: scale(12), lineHeight: scale(32), textAlign: 'center' },
  message: {
    ...typography.smallDemi,
    marginHorizontal: scale(34),
    marginBottom: scale(16),
    lineHeight: scale(24),
    textAlign: 'center',
  },
  suggestions: { gap: scale(24), marginTop: scale(8) },
  divider: { marginVertical: scale(24) },
  choice: { gap: scale(8) },
  summary: { padding: scale(12) },
});
