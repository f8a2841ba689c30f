import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import type { DetailedSuggestion } from '@/core/device/GooglePlacesService';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { isSameZipCode } from '@/core/texts/isSameZipCode';
import { withoutAccents } from '@/core/texts/withoutAccents';
import { Icon } from '../controls/Icon';
import { IconButton } from '../controls/IconButton';
import { CloseIcon } from '../icons/commonIcons';
import { InformativeModal } from '../modals/InformativeModal';
import { useReveal } from '../screen/useReveal';
import { apostropheFormatter } from '../validation/apostropheFormatter';
import { zipCannotBeChangedMessage } from '../validation/checkoutMessages';
import type { FieldValidator } from '../validation/FieldValidator';
import {
  addressFieldValidator,
  expectedValueValidator,
  isRequired,
  stateValidator,
  zipCodeInStateValidator,
} from '../validation/formValidators';
import { AddressDetails } from './AddressDetails';
import { styles } from './AddressFieldsStyles';
import { AddressType } from './AddressType';
import { hitSlop, iconSize } from './ClearInputButton';
import { PlacesAutocompleteField } from './PlacesAutocompleteField';
import { RequiredStepsInfo } from './RequiredStepsInfo';
import type { Form } from './useForm';

type AddressValues = {
  addressLine1?: string;
  addressLine2?: string;
  city?: string;
  state?: string;
  zipCode?: string;
};
type Checks = Record<keyof AddressValues, readonly FieldValidator[]>;

interface Props extends Pick<Form<AddressValues>, 'useField' | 'updateForm' | 'focusField'> {
  containerStyle?: StyleProp<ViewStyle>;
  /** The only ZIP code that same-day delivery goes to. */
  fixedZip?: string;
  /** Replaces the default validator lists. Keep them in a constant. */
  overrideValidators?: Partial<Checks>;
  addressType?: AddressType;
  /** Labels the street as optional; the caller must override its validators. */
  optional?: boolean;
  isFormDisabled?: boolean;
  isScreenLoading?: boolean;
}

const placesTypes = ['street_number', 'street_address', 'premise', 'establishment'];

const ownChecks = {
  addressLine1: [isRequired('Address'), addressFieldValidator()],
  addressLine2: [addressFieldValidator()],
  city: [isRequired('City'), addressFieldValidator()],
};
const noChecks: readonly FieldValidator[] = [];

/**
 * A form's address: a street field whose suggestions fill in the rest. The rest appears once there is a
 * street.
 */
export function AddressFields({
  useField,
  updateForm,
  focusField,
  containerStyle,
  fixedZip,
  overrideValidators,
  addressType = AddressType.ShippingAndBilling,
  optional = false,
  isFormDisabled = false,
  isScreenLoading = false,
}: Props) {
  const [isNoticeShown, setIsNoticeShown] = useState(false);
  const showNotice = useCallback(() => setIsNoticeShown(true), []);
  const hideNotice = () => setIsNoticeShown(false);

  // State and ZIP code are checked against each other.
  const { value: stateCode } = useField('state');
  const { value: zip } = useField('zipCode');
  const stateChecks = useMemo(() => [isRequired('State'), stateValidator(zip)], [zip]);
  const expectedZip = isSameZipCode(zip, fixedZip) ? zip : fixedZip;
  const zipChecks = useMemo(
    () => [isRequired('ZIP code'), zipCodeInStateValidator(stateCode), expectedValueValidator(expectedZip)],
    [stateCode, expectedZip],
  );
  const checks = { ...ownChecks, state: stateChecks, zipCode: zipChecks, ...overrideValidators };
  const street = useField('addressLine1', checks.addressLine1);
  const hasStreet = !!street.value;
  const addressLine2 = useField('addressLine2', checks.addressLine2);
  const city = useField('city', hasStreet ? checks.city : noChecks);
  const state = useField('state', hasStreet ? checks.state : noChecks);
  const zipCode = useField('zipCode', hasStreet ? checks.zipCode : noChecks);

  useEffect(() => {
    if (!hasStreet) updateForm({ addressLine2: '', city: '', state: '', zipCode: fixedZip ?? '' });
  }, [hasStreet, fixedZip, updateForm]);

  const fillIn = (details: DetailedSuggestion) => {
    if (fixedZip && !isSameZipCode(details.zipCode, fixedZip)) return showNotice();
    updateForm({
      ...details,
      // House numbers like "12/14" are written "12-14" here. Accents aren't allowed either.
      addressLine1: withoutAccents(details.addressLine1.replace('/', '-')),
      city: withoutAccents(details.city),
    });
  };
  const clear = () => {
    // Mark the fields as visited, so that missing values show their errors.
    for (const field of [addressLine2, city, state, zipCode]) field.onBlur();
    focusField('addressLine1');
    street.setValue('');
  };

  const streetBlock = useRef<View>(null);
  const revealSuggestions = useReveal(streetBlock);
  const streetLabel = optional ? 'Street Address (optional)' : 'Street Address';
  return (
    <View style={containerStyle}>
      <View ref={streetBlock}>
        <PlacesAutocompleteField
          field={street}
          placesTypes={placesTypes}
          useVirtualizedList={false}
          onSubmit={doNothing}
          onDetailedSuggestion={fillIn}
          onSuggestionsLayout={revealSuggestions}
          formatter={apostropheFormatter}
          label={streetLabel}
          placeholder={`Enter ${addressType}`}
          accessibilityHint="Enter your address"
          isRequired={!optional}
          disabled={isFormDisabled}
          isScreenLoading={isScreenLoading}
          autoComplete="street-address"
          textContentType="streetAddressLine1"
          inputStyles={styles.address}
          suggestionsContainerStyle={styles.suggestionsContainer}
          rightActionComponentStyle={styles.clearIconStyle}
          rightActionComponent={
            hasStreet && (
              <IconButton
                onPress={clear}
                disabled={isFormDisabled}
                accessibilityLabel="Clear text"
                hitSlop={hitSlop}
                Icon={<Icon Image={CloseIcon} imageSize={iconSize} />}
              />
            )
          }
        />
      </View>
      {hasStreet && (
        <AddressDetails
          addressLine2={addressLine2}
          city={city}
          state={state}
          zipCode={zipCode}
          disabled={isFormDisabled}
          isScreenLoading={isScreenLoading}
          onZipWarningPress={fixedZip ? showNotice : undefined}
        />
      )}
      <RequiredStepsInfo style={styles.required} />
      {fixedZip && (
        <InformativeModal
          isVisible={isNoticeShown}
          centerText
          title={`Same Day Home Delivery set to zip ${fixedZip}`}
          message={zipCannotBeChangedMessage}
          onClose={hideNotice}
          primaryButton={{
            text: 'Return to Order',
            onPress: hideNotice,
            onModalHide: () => NavigationService.navigate(Routes.CartCheckout()),
          }}
          secondaryButton={{ text: 'Cancel', onPress: hideNotice }}
        />
      )}
    </View>
  );
}

const doNothing = () => {};
