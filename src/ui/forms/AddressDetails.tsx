import { memo } from 'react';
import { Platform, type TextInputProps } from 'react-native';
import { scale } from '../base/scale';
import { useDelayedRender } from '../base/useDelayedRender';
import { Icon } from '../controls/Icon';
import { IconButton } from '../controls/IconButton';
import { WarningCircleIcon } from '../icons/commonIcons';
import { apostropheFormatter } from '../validation/apostropheFormatter';
import { sddZipWarningHipSlop, styles } from './AddressFieldsStyles';
import { FieldGroup } from './FieldGroup';
import type { FormField } from './FormField';
import { PickerField } from './PickerField';
import { stateOptions } from './stateUtils';
import { TextField } from './TextField';

// Browsers name these parts of an address differently from Android, and React Native's types lack some of their names.
const [secondLine, cityName] = (
  Platform.OS === 'web'
    ? ['address-line2', 'address-level2']
    : ['postal-address-extended', 'postal-address-locality']
) as TextInputProps['autoComplete'][];

type TextualField = FormField<string | undefined>;

interface Props {
  addressLine2: TextualField;
  city: TextualField;
  state: TextualField;
  zipCode: TextualField;
  disabled: boolean;
  isScreenLoading: boolean;
  /** For a ZIP code that can't be changed: called when the user asks why. */
  onZipWarningPress?: () => void;
}

/** The address fields that follow the street. */
export const AddressDetails = memo(function AddressDetails({
  addressLine2,
  city,
  state,
  zipCode,
  disabled,
  isScreenLoading,
  onZipWarningPress,
}: Props) {
  const isSecondLineReady = useDelayedRender();
  const common = { disabled, isScreenLoading, privacy: 'mask' } as const;
  return (
    <>
      {isSecondLineReady && (
        <TextField
          {...common}
          field={addressLine2}
          formatter={apostropheFormatter}
          label="Street Address Line 2"
          placeholder="Apt/Unit"
          autoComplete={secondLine}
          textContentType="streetAddressLine2"
        />
      )}
      <TextField
        {...common}
        field={city}
        formatter={apostropheFormatter}
        label="City"
        placeholder="Enter Your City"
        isRequired
        autoComplete={cityName}
        textContentType="addressCity"
      />
      <FieldGroup>
        <PickerField
          field={state}
          label="State"
          options={stateOptions}
          accessibilityLabel="State"
          accessibilityHint="Select a state"
          isRequired
          disabled={disabled}
        />
        <TextField
          {...common}
          field={zipCode}
          label="ZIP Code"
          placeholder="Enter Your ZIP Code"
          isRequired
          disabled={disabled || !!onZipWarningPress}
          keyboardType="number-pad"
          autoComplete="postal-code"
          textContentType="postalCode"
          rightActionComponentStyle={styles.rightActionComponent}
          rightActionComponent={
            onZipWarningPress && (
              <IconButton
                onPress={onZipWarningPress}
                accessibilityLabel="Same Day Home Delivery ZIP Code Attention Required"
                hitSlop={sddZipWarningHipSlop}
                Icon={<Icon Image={WarningCircleIcon} imageSize={scale(24)} />}
              />
            )
          }
        />
      </FieldGroup>
    </>
  );
});
