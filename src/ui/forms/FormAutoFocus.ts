import { Keyboard } from 'react-native';
import { Followable } from './Followable';

export type AutoFocusOptions<Name extends string = string> = {
  /** The order in which the return key moves through the fields. */
  order: readonly Name[];
  /** Focuses the first field once the screen has opened. */
  focusFirst?: boolean;
};

/** Tracks which field should receive the focus. */
export class FormAutoFocus extends Followable {
  private order: readonly string[];
  private target: string | undefined;
  // Opening the keyboard during the screen's transition makes both stutter.
  private isScreenReady: boolean = false;

  constructor({ order, focusFirst }: AutoFocusOptions) {
    super();
    this.order = order;
    this.target = focusFirst ? order[0] : undefined;
  }

  readonly getAutoFocusProps = (name: string) => {
    const place = this.order.indexOf(name);
    const next = place < 0 ? undefined : this.order[place + 1];
    return {
      focused: this.isScreenReady && this.target === name,
      keyEnterType: next === undefined ? undefined : ('next' as const),
      onPressKeyEnter: () => {
        this.setTarget(next);
        if (next === undefined) Keyboard.dismiss();
      },
      onFocus: this.removeFocus,
    };
  };

  readonly focusField = (name: string) => this.setTarget(name);

  readonly removeFocus = () => this.setTarget(undefined);

  setOrder(order: readonly string[]) {
    this.order = order;
    this.changed();
  }

  setScreenReady(isReady: boolean) {
    this.isScreenReady = isReady;
    this.changed();
  }

  private setTarget(name: string | undefined) {
    this.target = name;
    this.changed();
  }
}
