import { TouchableOpacity } from 'react-native';
import type { TouchableProps } from './Touchable';

/** The browser's `Touchable`. Unlike react-native-web's touchables it has a `hitSlop` and announces `aria-selected`. */
export function Touchable({ children, ...props }: TouchableProps) {
  const { accessible = true, accessibilityRole = accessible ? 'button' : undefined, hitSlop } = props;
  return (
    <TouchableOpacity
      activeOpacity={0.6}
      {...props}
      accessibilityRole={accessibilityRole}
      {...getSelection(accessibilityRole, props['aria-selected'])}
    >
      {!!hitSlop && <HitArea hitSlop={hitSlop} />}
      {children}
    </TouchableOpacity>
  );
}

/** Browsers announce `aria-selected` only on tabs; other roles need other attributes. */
function getSelection(role: TouchableProps['accessibilityRole'], isSelected: boolean | undefined) {
  if (isSelected === undefined || role === 'tab') return undefined;
  const state = role === 'radio' || role === 'checkbox' ? 'aria-checked' : 'aria-current';
  return { 'aria-selected': undefined, [state]: isSelected };
}

/** An invisible child that reaches beyond its touchable and takes the taps. */
function HitArea({ hitSlop }: { hitSlop: NonNullable<TouchableProps['hitSlop']> }) {
  const reach = (side: 'top' | 'right' | 'bottom' | 'left') =>
    -(typeof hitSlop === 'number' ? hitSlop : (hitSlop[side] ?? 0));
  const edges = { top: reach('top'), right: reach('right'), bottom: reach('bottom'), left: reach('left') };
  return <span style={{ position: 'absolute', ...edges }} />;
}
