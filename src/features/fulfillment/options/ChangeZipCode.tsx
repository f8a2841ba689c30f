import type { Coordinates } from '@client/contract/vehicles/vehicle';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { logger } from '@/core/api/logger';
import { useIsRegistered } from '@/core/api/useUserProfile';
import { GooglePlacesService } from '@/core/device/GooglePlacesService';
import { useTask } from '@/core/streams/useTask';
import { CurrentLocationButton } from '@/features/stores/search/CurrentLocationButton';
import { PERMISSION_RATIONALE } from '@/features/stores/search/permissionRationale';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { outlinedBox, scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useAnnouncement } from '@/ui/base/useAnnouncement';
import { ActionButton } from '@/ui/controls/ActionButton';
import { Icon } from '@/ui/controls/Icon';
import type { FormField } from '@/ui/forms/FormField';
import { TextField } from '@/ui/forms/TextField';
import { useForm } from '@/ui/forms/useForm';
import { useKeyboardHide } from '@/ui/forms/useKeyboardHide';
import { RedWarningIcon } from '@/ui/icons/commonIcons';
import { DeliveryLocationIcon } from '@/ui/icons/fulfillmentIcons';
import { isRequired, zipCodeInStateValidator } from '@/ui/validation/formValidators';
import { AddressBookPicker } from './AddressBookPicker';
import { InsetShadow } from './InsetShadow';

const zipCodeChecks = [isRequired('ZIP Code'), zipCodeInStateValidator()];

interface Props {
  /** What the field starts with. */
  zipCode?: string;
  /** Called with a valid ZIP code only. */
  updateZipCode: (zipCode: string) => void;
  isLoading?: boolean;
  /** The owner keeps the error, so that its own failures and the field's share one place. */
  errorMessage?: string;
  setErrorMessage: (message: string | undefined) => void;
  onCancel: () => void;
  withInsetShadow?: boolean;
}

/** The form for the ZIP code of a same-day delivery: typed, taken from the device's location or from a saved address. */
export function ChangeZipCode({
  zipCode = '',
  updateZipCode,
  isLoading = false,
  errorMessage,
  setErrorMessage,
  onCancel,
  withInsetShadow = false,
}: Props) {
  const isRegistered = useIsRegistered();
  const { useField } = useForm<{ zipCode?: string }>({ zipCode });
  const field = useField('zipCode', zipCodeChecks);
  const { isPinActive, locate } = useCurrentZipCode(field);
  const announcement = useAnnouncement(errorMessage);
  const check = () => setErrorMessage(field.errors[0]);
  useKeyboardHide(field.focused, check);

  const update = () => {
    const [error] = field.errors;
    setErrorMessage(error);
    if (!error && field.value) updateZipCode(field.value);
  };
  const takeAddress = (addressZipCode: string | 0) => {
    if (!addressZipCode) return;
    field.setValue(addressZipCode);
    setErrorMessage(undefined);
  };

  return (
    <View style={styles.panel}>
      <View style={styles.row}>
        <Icon Image={DeliveryLocationIcon} imageSize={scale(20)} />
        <ScaledText accessibilityRole="header" style={styles.title}>
          Update Your Location
        </ScaledText>
      </View>
      <TextField
        field={field}
        accessibilityLabel="ZIP Code"
        placeholder="Enter ZIP Code"
        keyboardType="number-pad"
        privacy="mask"
        isRequired
        hideErrorMessage
        noMarginBottom
        highlightFieldOnExternalError={!!errorMessage}
        disabled={isLoading}
        onBlur={check}
        containerStyle={styles.field}
        rightActionComponentStyle={styles.locationButton}
        rightActionComponent={
          <CurrentLocationButton
            accessibilityLabel="Use your current zip code for Same Day Home Delivery"
            iconSize={scale(24)}
            isPinActive={isPinActive}
            loadFromLocation={locate}
            latestEntry={field.value}
            permissionRationale={PERMISSION_RATIONALE}
            useLocalRationale
            disabled={isLoading}
          />
        }
      />
      {!!errorMessage && (
        <View {...announcement} style={styles.row}>
          <Icon Image={RedWarningIcon} imageSize={scale(16)} />
          <ScaledText style={styles.error}>{errorMessage}</ScaledText>
        </View>
      )}
      {isRegistered && (
        <AddressBookPicker
          onZipCodeUpdate={takeAddress}
          style={styles.picker}
          textStyle={typography.smallLabel}
        />
      )}
      <View style={styles.row}>
        <ActionButton
          disabled={isLoading}
          onPress={onCancel}
          containerStyle={[styles.button, styles.cancel]}
          labelStyle={typography.labelDemi}
        >
          Cancel
        </ActionButton>
        <ActionButton
          accessibilityLabel="Update"
          isLoading={isLoading}
          disabled={isLoading || !!errorMessage}
          onPress={update}
          containerStyle={styles.button}
        >
          {!isLoading && 'Update'}
        </ActionButton>
      </View>
      {withInsetShadow && <InsetShadow />}
    </View>
  );
}

/** Looks up the ZIP code of a position for the field. The pin stays active from the first one found. */
function useCurrentZipCode(field: FormField<string | undefined>) {
  const [isPinActive, setIsPinActive] = useState(false);
  const [run] = useTask();
  const warn = (error?: Error) => logger.warn('Could not retrieve your current zip code', error);
  const locate = ({ latitude, longitude }: Coordinates) => {
    const valueBefore = field.value;
    run(() => GooglePlacesService.getCurrentZipCode(`${latitude},${longitude}`), {
      next: (zipCode) => {
        if (!zipCode) return warn();
        // The shopper has entered another one meanwhile.
        if (field.value !== valueBefore) return;
        field.setValue(zipCode);
        setIsPinActive(true);
      },
      error: warn,
    });
  };
  return { isPinActive, locate };
}

const styles = StyleSheet.create({
  panel: { gap: scale(12), padding: scale(16), backgroundColor: palette.slightGray },
  row: { flexDirection: 'row', alignItems: 'center', gap: scale(8) },
  title: { ...typography.bodyDemi, flex: 1 },
  // Takes back the room that a field keeps for its label.
  field: { marginTop: -scale(8) },
  locationButton: { right: scale(12) },
  error: { ...typography.caption, flex: 1, color: palette.darkRed },
  picker: { ...outlinedBox, height: scale(48) },
  button: { flex: 1, alignSelf: 'stretch', paddingHorizontal: scale(8) },
  cancel: { borderWidth: 1, borderColor: palette.orvaneVoid, backgroundColor: palette.pure },
});
