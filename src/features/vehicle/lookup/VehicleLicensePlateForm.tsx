import type { VehicleSearchParams } from '@/core/navigation/routeParams';
import { PickerField } from '@/ui/forms/PickerField';
import { stateOptions } from '@/ui/forms/stateUtils';
import { TextField } from '@/ui/forms/TextField';
import { useForm } from '@/ui/forms/useForm';
import { alphaNumeric, isRequired, maximumLengthOf } from '@/ui/validation/formValidators';
import { VehicleSearchFormLayout } from './VehicleSearchFormLayout';

interface Props {
  isLoading: boolean;
  onSearch: (searchParams: VehicleSearchParams) => void;
}

const stateChecks = [isRequired('State'), maximumLengthOf(2)];
const plateChecks = [isRequired('License Plate'), alphaNumeric(true)];

export function VehicleLicensePlateForm({ isLoading, onSearch }: Props) {
  const { form, useField, onSubmit } = useForm({ stateAbbreviation: '', licensePlateNumber: '' });
  return (
    <VehicleSearchFormLayout
      title="Enter License Plate"
      isValid={form.isValid}
      isLoading={isLoading}
      onSubmit={() =>
        onSubmit((values) =>
          onSearch({
            type: 'License Plate',
            state: stateOptions.find(({ value }) => value === values.stateAbbreviation)?.label ?? '',
            ...values,
          }),
        )
      }
    >
      <PickerField
        field={useField('stateAbbreviation', stateChecks)}
        label="State"
        options={stateOptions}
        accessibilityLabel="State"
        accessibilityHint="Select a state"
        isRequired
      />
      <TextField
        field={useField('licensePlateNumber', plateChecks)}
        label="License Plate"
        placeholder="Enter License Plate"
        helperText="Example: AAA-0000"
        privacy="mask"
        autoCapitalize="characters"
        clearable
        isRequired
        noMarginBottom
      />
    </VehicleSearchFormLayout>
  );
}
