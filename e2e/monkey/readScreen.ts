/** Something that a finger can reach, and where. */
export interface Target {
  label: string;
  x: number;
  y: number;
  /** Targets of one size are usually rows of one list. */
  size: string;
  isField: boolean;
}

export interface View {
  route: string;
  targets: Target[];
  /** The labels of the spinners and skeletons in sight. */
  loading: string[];
  /** All texts of the screen in front, including those scrolled out of sight. */
  texts: string[];
  /** What its fields and pickers hold. */
  entries: string[];
  /** Its labels for screen readers. */
  labels: string[];
  /** Whether a modal is open. */
  isCovered: boolean;
}

/**
 * Runs in the page, so it uses nothing from outside its body. With `reveal`, it first scrolls to the last control whose
 * label matches that pattern.
 */
export function readScreen(reveal?: string): View {
  const roles = 'button link checkbox radio switch tab combobox option menuitem slider'.split(' ');
  const controls = `${roles.map((role) => `[role=${role}]`)},button,a,input,textarea,iframe,[tabindex="0"],[data-testid=backdrop]`;
  const spinners = '[role=progressbar]:not([aria-valuenow]),[aria-busy=true]';
  // A skeleton has no role. Each of its blocks holds one empty box that fades in and out.
  const skeletons = '[aria-hidden] > div > [style*=opacity][style*=background-color]:empty:only-child';

  const isInFront = (element: Element) =>
    !element.closest('[inert]') && element.checkVisibility({ visibilityProperty: true });
  const findAll = (selector: string) =>
    [...document.querySelectorAll<HTMLElement>(selector)].filter(isInFront);
  const isField = (element: Element) =>
    element.matches(':is(textarea,input):not([type=checkbox],[type=radio],[readonly])');

  function labelOf(element: HTMLElement) {
    const { ariaLabel, placeholder, type, textContent, dataset, tagName } = element as HTMLInputElement;
    const label = isField(element)
      ? `${ariaLabel ?? ''} ${placeholder} ${type === 'password' ? type : ''}`
      : ariaLabel || textContent || dataset.testid || tagName;
    return label.replace(/\s+/g, ' ').trim().slice(0, 60);
  }

  /** Returns a point of the element that is on the screen and that nothing covers. */
  function findFreePoint(element: Element) {
    const box = element.getBoundingClientRect();
    const [left, right] = [Math.max(box.left, 0), Math.min(box.right, innerWidth)];
    const [top, bottom] = [Math.max(box.top, 0), Math.min(box.bottom, innerHeight)];
    if (right - left < 3 || bottom - top < 3) return undefined;
    return [0.5, 0.1, 0.9]
      .map((share) => ({ x: left + (right - left) * share, y: top + (bottom - top) * share }))
      .find(({ x, y }) => element.contains(document.elementFromPoint(x, y)));
  }

  function isOnScreen(element: Element) {
    const { top, bottom, left, right, height } = element.getBoundingClientRect();
    return height > 0 && bottom > 0 && top < innerHeight && right > 0 && left < innerWidth;
  }

  const enabled = findAll(controls).filter((element) => !element.closest(':disabled,[aria-disabled=true]'));
  if (reveal) {
    const wanted = enabled.filter((element) => new RegExp(reveal, 'i').test(labelOf(element))).at(-1);
    if (wanted && !findFreePoint(wanted)) wanted.scrollIntoView({ block: 'center' });
  }
  const targets = enabled.flatMap((element) => {
    const point = findFreePoint(element);
    const size = `${element.offsetWidth}x${element.offsetHeight}`;
    return point ? { ...point, size, label: labelOf(element), isField: isField(element) } : [];
  });

  // A list keeps its spinner in place while it is off, and makes it transparent.
  const turning = findAll(spinners).filter((spinner) => spinner.checkVisibility({ opacityProperty: true }));

  const texts: string[] = [];
  const walker = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
  while (walker.nextNode()) {
    const { parentElement, textContent } = walker.currentNode;
    if (parentElement && textContent?.trim() && isInFront(parentElement)) texts.push(textContent);
  }

  return {
    route: location.pathname.slice(1) || 'Home',
    targets,
    loading: [...turning, ...findAll(skeletons)].filter(isOnScreen).map(labelOf),
    texts,
    // The preview types codes in place of a camera.
    entries: findAll(
      'input:not([type=checkbox],[type=radio],[placeholder*="paste a code"]),textarea,[role=combobox]',
    )
      .map((field) => (field as HTMLInputElement).value ?? field.textContent)
      .filter(Boolean),
    labels: findAll('[aria-label]').map(({ ariaLabel }) => ariaLabel ?? ''),
    isCovered: findAll('[aria-modal]').length > 0,
  };
}
