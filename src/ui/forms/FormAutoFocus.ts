import { Keyboard } from 'react-native';
import { Followable } from './Followable';

export type AutoFocusOptions<Name extends string = string> = {
  /** The fields as the return key moves through them. */
  order: readonly Name[];
  /** The first of them takes the keyboard once the screen has opened. */
  focusFirst?: boolean;
};

/** Which field is to take the keyboard. */
export class FormAutoFocus extends Followable {
  private order: readonly string[];
  private target: string | undefined;
  // A keyboard that comes up while the screen still moves in makes both stutter.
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
