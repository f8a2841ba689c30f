import type { LinkingOptions } from '@react-navigation/native';
import { Routes } from '@/core/navigation/Routes';
import type { RouteParams } from '@/core/navigation/routeParams';

/** Their params open an account, so they stay out of the address bar and the history. A reload starts the reset over. */
const screensWithSecrets = ['PasswordResetByEmailFillInForm', 'PasswordResetByCodeFillInForm'];

/** They report to the checkout through callbacks, which a reload loses. It returns to the checkout instead. */
const checkoutForms = ['CheckoutGiftCardForm', 'CheckoutPickupPerson'];

const getPath = ({ name, params }: { name: string; params?: object }) => {
  if (screensWithSecrets.includes(name)) return `/${name}`;
  const query = new URLSearchParams();
  for (const [key, value] of Object.entries(params ?? {})) {
    // Undefined for functions: such a param is lost on reload.
    const text: string | undefined = JSON.stringify(value);
    if (text !== undefined) query.set(key, text);
  }
  const address = name === 'Home' ? '/' : `/${name}`;
  return query.size > 0 ? `${address}?${query}` : address;
};

const getParams = (query: URLSearchParams) => {
  const params: Record<string, unknown> = {};
  for (const [key, text] of query) {
    try {
      params[key] = JSON.parse(text);
    } catch {
      // Meant for the preview itself, such as `?os=ios`.
    }
  }
  return params;
};

/**
 * Gives every screen a URL in the browser, with its params as JSON: `/StoreDetails?storeId="4411"`. A reload
 * returns to the screen, with `Home` below it.
 */
export const screenAddresses: LinkingOptions<RouteParams> = {
  prefixes: [],
  getPathFromState: ({ routes, index = routes.length - 1 }) => {
    const route = routes[index];
    return route ? getPath(route) : '/';
  },
  getStateFromPath: (path) => {
    const { pathname, search, searchParams } = new URL(path, 'https://any.host');
    const name = pathname.slice(1);
    const home = { name: 'Home' };
    if (!Object.hasOwn(Routes, name) || name === 'Home') return { routes: [home] };
    if (screensWithSecrets.includes(name) && !search) return { routes: [home, { name: 'PasswordReset' }] };
    if (checkoutForms.includes(name)) return { routes: [home, { name: 'CartCheckout' }] };
    return { routes: [home, { name, params: getParams(searchParams) }] };
  },
};
