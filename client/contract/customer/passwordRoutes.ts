import { BadCommunicationError, BadRequestError } from '../errors/typedErrors';
import { defineRoute } from '../registry/defineRoute';
import { PasswordValidationRulesSchema } from './password';

export const getPasswordValidationRulesRoute = defineRoute({
  response: { schema: PasswordValidationRulesSchema, description: 'The list of password rules' },
  errors: [BadRequestError, BadCommunicationError],
  openapi: {
    summary: 'Returns the password validation rules',
    description: 'Returns the conditions that a password must meet to be valid.',
    tags: ['Password'],
  },
});
