import { type AccessibilityRole, Platform } from 'react-native';

/** What an iPhone says for the roles that it doesn't know. */
const spokenNames: { [Role in AccessibilityRole]?: string } = {
  checkbox: 'checkbox',
  radio: 'radio button',
  combobox: 'combo box',
};

/**
 * The props that give a control its role. With a keyboard or a switch, an iPhone reaches only the roles that it knows, so
 * there the others are buttons that name their role after their value.
 */
export function reachableRole(accessibilityRole: AccessibilityRole | undefined, value?: string) {
  const name = Platform.OS === 'ios' && accessibilityRole && spokenNames[accessibilityRole];
  if (!name) return { accessibilityRole };
  return { accessibilityRole: 'button', 'aria-valuetext': value ? `${value}, ${name}` : name } as const;
}
