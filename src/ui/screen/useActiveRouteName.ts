import { useNavigationState } from '@react-navigation/native';

/**
 * Returns the name of the route in front, which differs from the component's own while its screen is covered.
 */
export const useActiveRouteName = () => useNavigationState(({ routes, index }) => routes[index]?.name ?? '');
