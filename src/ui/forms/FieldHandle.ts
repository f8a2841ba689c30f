import type { FieldValidator } from '../validation/FieldValidator';
import type { FormField } from './FormField';
import type { FormModel } from './FormModel';

type Visit = { focused: boolean; blurred: boolean; touched: boolean };
const unvisited: Visit = { focused: false, blurred: true, touched: false };
const noErrors: readonly string[] = [];

/** A field as one call of `useField` has it: the value is the form's, whether it was visited is the caller's. */
export class FieldHandle implements FormField<unknown> {
  validators?: readonly FieldValidator<unknown>[];
  private visit = unvisited;
  readonly subscribe: FormModel['subscribe'];

  constructor(
    private readonly form: FormModel,
    readonly name: string,
  ) {
    this.subscribe = form.subscribe;
  }

  get value() {
    return this.form.fields[this.name]?.value;
  }

  get errors() {
    return this.form.fields[this.name]?.errors ?? noErrors;
  }

  get isValid() {
    return this.errors.length === 0;
  }

  get focused() {
    return this.visit.focused || this.autoFocus.focused;
  }

  get blurred() {
    return this.visit.blurred;
  }

  get touched() {
    return this.visit.touched;
  }

  get keyEnterType() {
    return this.autoFocus.keyEnterType;
  }

  readonly setValue = (value: unknown) => this.form.updateForm({ [this.name]: value });

  readonly onFocus = (callback?: () => void) => {
    this.form.isPristine = false;
    this.visit = { focused: true, blurred: false, touched: true };
    this.autoFocus.onFocus();
    callback?.();
  };

  readonly onBlur = (callback?: () => void) => {
    this.form.isPristine = false;
    this.visit = { ...this.visit, focused: false, blurred: true };
    // Asked to take the keyboard while it had it, the field would count as asked for ever.
    if (this.autoFocus.focused) this.form.autoFocus.removeFocus();
    this.form.changed();
    callback?.();
  };

  readonly onPressKeyEnter = () => this.autoFocus.onPressKeyEnter();

  /** For a value that did not come from the user: no error shows before he has been in the field. */
  forgetVisit() {
    this.visit = unvisited;
  }

  private get autoFocus() {
    return this.form.autoFocus.getAutoFocusProps(this.name);
  }
}
