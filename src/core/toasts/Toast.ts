import type { StyleProp, ViewStyle } from 'react-native';
import { BehaviorSubject } from 'rxjs';

export type ToastOptions = {
  /** Milliseconds from appearing to hiding. */
  duration?: number;
  /** Milliseconds before it appears. */
  delay?: number;
  /** Determines the background colour. */
  kind?: 'danger' | 'warning';
  opacity?: number;
  containerStyle?: StyleProp<ViewStyle>;
  onShow?: () => void;
  /** Called when it starts to fade out. */
  onHide?: () => void;
  /** Called once it has disappeared. */
  onHidden?: () => void;
};

/** How long a toast takes to fade in or out, in milliseconds. */
export const TOAST_FADE = 250;

let count = 0;

type Phase = 'waiting' | 'up' | 'leaving';

/** The current toasts, oldest first. `ToastHost` renders them. */
export const toasts$ = new BehaviorSubject<ReadonlyMap<Toast, Phase>>(new Map());

/** A message shown briefly over everything else. Screens use `ToastService`, which shows one at a time. */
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

  /** Also cancels a toast that hasn't appeared yet. */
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
