import type { VehicleSearchParams } from '@/core/navigation/routeParams';
import { TextField } from '@/ui/forms/TextField';
import { useForm } from '@/ui/forms/useForm';
import type { FieldFormatter } from '@/ui/validation/FieldFormatter';
import { alphaNumeric, hasValidLength, isRequired } from '@/ui/validation/formValidators';
import { VehicleSearchFormLayout } from './VehicleSearchFormLayout';

interface Props {
  scannedVin?: string;
  isLoading: boolean;
  onSearch: (searchParams: VehicleSearchParams) => void;
}

const vinFormatterForLength = (length: number): FieldFormatter => ({
  internalToVisual: (value) => value.slice(0, length),
  visualToInternal: (text) => text.replace(/\s/g, '').slice(0, length),
});

const longestVin = 19;
const vinFormatter = vinFormatterForLength(longestVin);
const vinChecks = [isRequired('VIN'), hasValidLength('VIN', 10, longestVin), alphaNumeric()];

export function VehicleVinForm({ scannedVin = '', isLoading, onSearch }: Props) {
  const { form, useField, onSubmit } = useForm({ vin: scannedVin }, { order: ['vin'], focusFirst: true });
  return (
    <VehicleSearchFormLayout
      title="Enter your VIN"
      hint="We only need the first 10 digits to find your vehicle specifications."
      isValid={form.isValid}
      isLoading={isLoading}
      onSubmit={() => onSubmit(({ vin }) => onSearch({ type: 'VIN', vin }))}
    >
      <TextField
        field={useField('vin', vinChecks)}
        formatter={vinFormatter}
        label="Enter VIN"
        placeholder="Enter VIN"
        helperText="Example: 1G6CB53P4P4000000"
        autoCapitalize="characters"
        clearable
        isRequired
        noMarginBottom
      />
    </VehicleSearchFormLayout>
  );
}
