import { emailValidator, isNonEmpty, isRequired } from '@/ui/validation/formValidators';

/** The rules of the question form and the answer form. */
export const validators = {
  type: [isRequired('Type of Question')],
  question: [isNonEmpty('Question')],
  answer: [isNonEmpty('Answer')],
  email: [isRequired('Email'), emailValidator],
  firstName: [isNonEmpty('First Name')],
  location: [isNonEmpty('Your Location')],
  agreed: [isRequired('I Agree Checkbox')],
};
