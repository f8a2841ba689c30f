import { isEqual } from '@client/core/util/isEqual';
import type { FieldValidator } from '../validation/FieldValidator';
import { Followable } from './Followable';
import type { FormAutoFocus } from './FormAutoFocus';
import {
  createReducer,
  type FormAction,
  type FormState,
  getValues,
  transformValuesToFormState,
  UPDATE_VALUES,
  VALIDATE_FIELDS,
  VALIDATE_FORM,
} from './formReducer';
import type { FieldErrors } from './pickFieldErrors';

/** A field as one component uses it. */
type FieldInUse = {
  readonly name: string;
  readonly validators?: readonly FieldValidator<unknown>[];
  forgetVisit(): void;
};

const reduce = createReducer();

/**
 * The state of one form, for the lifetime of its screen. A changed value is validated immediately, so that
 * subscribers render once for value, errors and validity together.
 */
export class FormModel extends Followable {
  wasSubmitted: boolean = false;
  /** No field has had the focus since the form got its initial values. */
  isPristine: boolean = true;
  private state: FormState;
  private readonly fieldsInUse = new Set<FieldInUse>();
  private readonly waiting = new Set<string>();
  /** The fields that got a message from the server since the form's last change. */
  private readonly justRefused = new Set<string>();

  constructor(
    private initialValues: object,
    readonly autoFocus: FormAutoFocus,
  ) {
    super();
    this.state = transformValuesToFormState(initialValues);
    autoFocus.subscribe(this.changed);
  }

  get fields() {
    return this.state.fields;
  }

  get isValid() {
    return this.state.isValid;
  }

  get wasChanged() {
    return Object.entries(this.initialValues).some(([name, value]) => this.fields[name]?.value !== value);
  }

  setInitialValues(values: object) {
    this.initialValues = values;
    this.changed();
  }

  readonly updateForm = (values: object) => {
    const before = this.fields;
    const changes = Object.entries(values).map(([name, value]) => [name, { value }]);
    this.apply({ type: UPDATE_VALUES, payload: Object.fromEntries(changes) });
    for (const field of this.fieldsInUse) {
      if (Object.is(before[field.name]?.value, this.fields[field.name]?.value)) continue;
      this.justRefused.clear();
      if (this.isPristine) field.forgetVisit();
      this.validate(field);
    }
    this.settle();
  };

  setWaiting(name: string, isWaiting: boolean) {
    if (isWaiting) this.waiting.add(name);
    else this.waiting.delete(name);
    this.settle();
  }

  /** Shows the server's messages on their fields, until their values change. */
  readonly applyExternalErrors = (errors?: FieldErrors) => {
    if (!errors) return;
    for (const name of Object.keys(errors)) this.justRefused.add(name);
    const changes = Object.entries(errors).map(([name, { message }]) => [name, { errors: [message] }]);
    this.apply({ type: UPDATE_VALUES, payload: Object.fromEntries(changes) });
    this.settle();
  };

  readonly onSubmit = (handler: (values: Record<string, unknown>) => void) => {
    this.wasSubmitted = true;
    this.changed();
    if (this.isValid) handler(getValues(this.fields));
  };

  resetForm(initialValues: object) {
    this.isPristine = true;
    this.updateForm(initialValues);
  }

  /** The field is checked whenever its value changes, until the returned function is called. */
  use(field: FieldInUse) {
    this.fieldsInUse.add(field);
    return () => {
      this.fieldsInUse.delete(field);
    };
  }

  /** Runs whenever a field gets another validator list, which for an inline list is after every render. */
  validateField(field: FieldInUse) {
    if (this.justRefused.has(field.name)) return;
    this.validate(field);
    this.settle();
  }

  private validate({ name, validators }: FieldInUse) {
    if (!validators) return;
    const { value, errors: before = [] } = this.fields[name] ?? {};
    const found = validators.map((validator) => validator(value)).filter((message) => !!message);
    // The same messages leave the state as it is, or an inline validator list would render in a loop.
    if (isEqual(found, before)) return;
    const errors = found as string[];
    this.apply({ type: VALIDATE_FIELDS, payload: { [name]: { errors, validators } } });
  }

  private settle() {
    const hasNoErrors = Object.values(this.fields).every(({ errors }) => errors.length === 0);
    this.apply({ type: VALIDATE_FORM, payload: hasNoErrors && this.waiting.size === 0 });
    this.changed();
  }

  private apply(action: FormAction) {
    this.state = reduce(this.state, action);
  }
}
