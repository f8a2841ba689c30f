import { useNavigationState } from '@react-navigation/native';

/** The name of the route in front, which is another than the component's own while its screen is covered. */
export const useActiveRouteName = () => useNavigationState(({ routes, index }) => routes[index]?.name ?? '');
