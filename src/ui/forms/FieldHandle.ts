import type { FieldValidator } from '../validation/FieldValidator';
import type { FormField } from './FormField';
import type { FormModel } from './FormModel';

type Visit = { focused: boolean; blurred: boolean; touched: boolean };
const unvisited: Visit = { focused: false, blurred: true, touched: false };
const noErrors: readonly string[] = [];

/** The field behind one `useField` call: its value belongs to the form, its visited state to the caller. */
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

  readonly setWaiting = (isWaiting: boolean) => this.form.setWaiting(this.name, isWaiting);

  readonly onFocus = (callback?: () => void) => {
    this.form.isPristine = false;
    this.visit = { focused: true, blurred: false, touched: true };
    this.autoFocus.onFocus();
    callback?.();
  };

  readonly onBlur = (callback?: () => void) => {
    this.form.isPristine = false;
    this.visit = { ...this.visit, focused: false, blurred: true };
    // Otherwise a focus request made while the field already had the focus would stay pending forever.
    if (this.autoFocus.focused) this.form.autoFocus.removeFocus();
    this.form.changed();
    callback?.();
  };

  readonly onPressKeyEnter = () => this.autoFocus.onPressKeyEnter();

  /** For a value that the user didn't enter: no error shows until they have visited the field. */
  forgetVisit() {
    this.visit = unvisited;
  }

  private get autoFocus() {
    return this.form.autoFocus.getAutoFocusProps(this.name);
  }
}
