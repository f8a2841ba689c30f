import { SubmitButton } from '@/ui/forms/SubmitButton';

interface Props {
  label?: string;
  disabled?: boolean;
  isLoading?: boolean;
  onPress: () => void;
}

export const BatteryRecommenderFooter = ({ label = 'Continue', onPress, ...state }: Props) => (
  <SubmitButton {...state} handleSubmit={onPress}>
    {label}
  </SubmitButton>
);
