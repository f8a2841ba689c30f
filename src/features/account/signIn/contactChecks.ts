import {
  isRequired,
  maximumLengthOf,
  minimumLengthOf,
  nameValidator,
  phoneValidator,
} from '@/ui/validation/formValidators';

/**
 * Returns the validators for a person's names and phone. Account names need two letters, address names one.
 */
export function contactChecks({ shortestName }: { shortestName: number }) {
  const nameChecks = (label: string) => [
    isRequired(label),
    nameValidator(),
    minimumLengthOf(shortestName),
    maximumLengthOf(60),
  ];
  return {
    firstName: nameChecks('First name'),
    lastName: nameChecks('Last name'),
    phone: [isRequired('Phone'), phoneValidator],
  };
}
