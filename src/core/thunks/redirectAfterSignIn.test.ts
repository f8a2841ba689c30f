import { NavigationService } from '../navigation/NavigationService';
import { redirectAfterSignIn } from './redirectAfterSignIn';

it.each([
  [['Home', 'Products', 'Login'], true, ['POP 1']],
  [['Home', 'Login', 'SignUp'], true, ['POP 2']],
  [['Home', 'CartCheckout', 'CheckoutAddressPicker', 'VelmoraPrompt', 'Login'], true, ['POP 3']],
  [['Home'], true, []],
  [['Home', 'Login'], false, ['NAVIGATE VelmoraPrompt']],
])('leads from %j, a member: %s', (names, isMember, expected) => {
  const actions: string[] = [];
  NavigationService.setDispatch(({ type, payload }) => {
    const { name, count } = Object(payload);
    actions.push(`${type} ${name ?? count}`);
  });
  redirectAfterSignIn(
    names.map((name) => ({ name })),
    isMember,
  );
  expect(actions).toEqual(expected);
});
