import type { Phone } from '../preparation';
import { textOf, type View } from './native/views';

/** The roles with which an iPhone lets a keyboard or a switch reach a control. */
const iosRoles = ['button', 'imagebutton', 'link', 'search', 'switch', 'togglebutton'];

const isText = ({ type }: View) => type === 'RCTText' || type === 'RCTSelectableText';
const isField = ({ type }: View) => type.includes('TextInput');
/** React Native gives this handler to whatever can be pressed. */
const isPressable = ({ fiber }: View) => typeof fiber.memoizedProps?.onClick === 'function';
const isDisabled = ({ props }: View) =>
  (props.accessibilityState as { disabled?: boolean } | undefined)?.disabled === true;
const isHidden = ({ props }: View) =>
  props.accessibilityElementsHidden === true ||
  props.importantForAccessibility === 'no-hide-descendants' ||
  props.display === 'none';
/** What a screen reader stops at. What lies inside is read with it. */
const isElement = (view: View) => isText(view) || isField(view) || view.props.accessible === true;

/** Whether a press on an area can be left to a control inside it. */
const holdsControl = (view: View): boolean =>
  view.children.some(
    (child) =>
      !isHidden(child) &&
      ((isPressable(child) && !isDisabled(child) && isElement(child)) || holdsControl(child)),
  );

/** Android leaves out of a name what it reads by itself. */
function nameOf(view: View, os: Phone['os']): string {
  const { accessibilityLabel } = view.props;
  if (typeof accessibilityLabel === 'string' && accessibilityLabel) return accessibilityLabel;
  if (isText(view) || view.type === 'RCTVirtualText') return textOf(view).trim();
  const named = view.children.filter(
    (child) => !isHidden(child) && (os === 'ios' || child.props.accessible !== true),
  );
  const names = named.map((child) => nameOf(child, os));
  return names.filter(Boolean).join(', ');
}

/** Lists what can be pressed or filled in by sight, but not with a screen reader, a keyboard or a switch. */
export function findSilentControls(root: View, os: Phone['os']): string[] {
  const found: string[] = [];

  function check(view: View, surrounding: View | undefined) {
    const report = (fault: string) => found.push(`"${nameOf(view, os)}" (${view.type}) ${fault}`);
    const role = view.props.role ?? view.props.accessibilityRole;
    if (surrounding) {
      const isLinkInText = isText(surrounding) && role === 'link';
      if (!isLinkInText && !surrounding.props.accessibilityActions) {
        report(`is lost in "${nameOf(surrounding, os)}"`);
      }
    } else if (!isElement(view)) {
      if (view.props.focusable !== false || !holdsControl(view)) report('is no element for screen readers');
    } else {
      if (!nameOf(view, os)) report('has no name');
      const isKnown = os === 'ios' ? iosRoles.includes(String(role)) : role;
      if (isPressable(view) && !isField(view) && !isKnown) report(`can't be reached as ${role}`);
    }
  }

  function visit(view: View, surrounding?: View) {
    if (isHidden(view)) return;
    const isControl = isPressable(view) || isField(view) || !!view.props.accessibilityActions;
    if (isControl && !isDisabled(view)) check(view, surrounding);
    for (const child of view.children) visit(child, surrounding ?? (isElement(view) ? view : undefined));
  }
  visit(root);
  return found;
}
