// Tests look for checkboxes, radio buttons and pickers as such. An iPhone has to take them for buttons, which
// `npm run phones` checks.
jest.mock('@/ui/controls/reachableRole', () => ({
  reachableRole: (accessibilityRole) => ({ accessibilityRole }),
}));
