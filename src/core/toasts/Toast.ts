import type { StyleProp, ViewStyle } from 'react-native';
import { BehaviorSubject } from 'rxjs';

export type ToastOptions = {
  /** Milliseconds from coming up to leaving. */
  duration?: number;
  /** Milliseconds before it comes up. */
  delay?: number;
  /** The colour of its box. */
  kind?: 'danger' | 'warning';
  opacity?: number;
  containerStyle?: StyleProp<ViewStyle>;
  onShow?: () => void;
  /** It starts to leave. */
  onHide?: () => void;
  /** It has gone. */
  onHidden?: () => void;
};

/** How long a toast takes to come up and to leave, in milliseconds. */
export const TOAST_FADE = 250;

let count = 0;

type Phase = 'waiting' | 'up' | 'leaving';

/** The toasts of the moment, oldest first. `ToastHost` draws them. */
export const toasts$ = new BehaviorSubject<ReadonlyMap<Toast, Phase>>(new Map());

/** A text that shows for a while over everything else. Screens use `ToastService`, which keeps it to one at a time. */
export class Toast {
  readonly id = ++count;
  private end: ReturnType<typeof setTimeout> | undefined;

  constructor(
    readonly message: string,
    readonly options: ToastOptions & { duration: number },
  ) {}

  show() {
    const { delay } = this.options;
    this.enter('waiting');
    if (delay) setTimeout(this.comeUp, delay);
    else this.comeUp();
  }

  /** One that has not come up yet never does. */
  hide() {
    const phase = toasts$.value.get(this);
    if (phase === 'waiting') this.enter(undefined);
    if (phase !== 'up') return;
    clearTimeout(this.end);
    this.enter('leaving');
    setTimeout(() => {
      this.enter(undefined);
      this.options.onHidden?.();
    }, TOAST_FADE);
    this.options.onHide?.();
  }

  private comeUp = () => {
    if (toasts$.value.get(this) !== 'waiting') return;
    this.enter('up');
    this.end = setTimeout(() => this.hide(), this.options.duration);
    this.options.onShow?.();
  };

  private enter(phase: Phase | undefined) {
    const next = new Map(toasts$.value);
    if (phase) next.set(this, phase);
    else next.delete(this);
    toasts$.next(next);
  }
}
