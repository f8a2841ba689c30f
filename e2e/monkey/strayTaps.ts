/** A tap that the app has passed on to a control. */
interface PassedTap {
  control: Element;
  label: string;
  /** The screen or modal that holds the control. */
  place: unknown;
  time: number;
}

/** Runs in the page before the app does, and so uses nothing from outside its body. */
export function recordTaps() {
  const controls = '[role=button],[role=link],[role=radio],[role=checkbox],[role=tab],button,a';
  const taps: PassedTap[] = [];
  let time = 0;
  addEventListener('pointerdown', ({ timeStamp }) => (time = timeStamp), true);
  // What the app ignores, it stops before it gets here.
  document.addEventListener(
    'click',
    ({ target }) => {
      const control = (target as Element).closest<HTMLElement>(controls);
      if (!control || control.closest(':disabled,[aria-disabled=true]')) return;
      const label = (control.ariaLabel || control.textContent || '').slice(0, 60);
      taps.push({ control, label, place: control.closest('[aria-modal]') ?? location.pathname, time });
    },
    true,
  );
  Object.assign(globalThis, { passedTaps: taps });
}

/** Runs in the page before two taps at one spot. */
export function forgetTaps() {
  (globalThis as unknown as { passedTaps: PassedTap[] }).passedTaps.length = 0;
}

/**
 * Runs in the page after the two taps. Returns the label of what the second one has pressed, if the first had opened or
 * closed something there: nobody meant that, unless it was the back arrow.
 */
export function findStrayTap(): string | undefined {
  const [first, second] = (globalThis as unknown as { passedTaps: PassedTap[] }).passedTaps;
  if (!first || !second || first.place === second.place || first.label === 'Go back') return undefined;
  return second.time - first.time < 300 ? second.label : undefined;
}
