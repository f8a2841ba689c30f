import type { FieldValidator } from '../validation/FieldValidator';

type FieldRecord<Value = unknown> = {
  value: Value;
  errors: readonly string[];
  /** The validators that last changed the errors. */
  validators?: readonly FieldValidator<Value>[];
};

export type FormState<Values = Record<string, unknown>> = {
  fields: { [Name in keyof Values]: FieldRecord<Values[Name]> };
  /** No field has an error or waits for a value. True until the fields have been checked for the first time. */
  isValid: boolean;
};

export const UPDATE_VALUES = 'updateValues';
export const VALIDATE_FIELDS = 'validateFields';
export const VALIDATE_FORM = 'validateForm';

type FieldChanges = { [name: string]: Partial<Pick<FieldRecord, 'value' | 'errors'>> };
type FieldChecks = { [name: string]: Pick<FieldRecord, 'errors' | 'validators'> };

export type FormAction =
  | { type: typeof UPDATE_VALUES; payload: FieldChanges }
  | { type: typeof VALIDATE_FIELDS; payload: FieldChecks }
  | { type: typeof VALIDATE_FORM; payload: boolean };

const newRecord: FieldRecord = { value: undefined, errors: [] };

const merge = (state: FormState, changes: FieldChanges | FieldChecks): FormState => {
  const fields = { ...state.fields };
  for (const [name, change] of Object.entries(changes)) {
    fields[name] = { ...(fields[name] ?? newRecord), ...change };
  }
  return { ...state, fields };
};

export const createReducer =
  () =>
  (state: FormState, action: FormAction): FormState => {
    switch (action.type) {
      case UPDATE_VALUES:
      case VALIDATE_FIELDS:
        return merge(state, action.payload);
      case VALIDATE_FORM:
        return { ...state, isValid: action.payload };
      default:
        return state;
    }
  };

/** Creates the state of a form with these values, none of them validated yet. */
export const transformValuesToFormState = (
  values: object,
  base: FormState = { fields: {}, isValid: true },
): FormState =>
  merge(
    base,
    Object.fromEntries(Object.entries(values).map(([name, value]) => [name, { value, errors: [] }])),
  );

/** Phone keyboards put a blank behind an e-mail address. The fields accept it, and the server doesn't. */
const handOut = (name: string, value: unknown) =>
  name.startsWith('email') && typeof value === 'string' ? value.trim() : value;

export const getValues = (fields: FormState['fields']): Record<string, unknown> =>
  Object.fromEntries(Object.entries(fields).map(([name, { value }]) => [name, handOut(name, value)]));
