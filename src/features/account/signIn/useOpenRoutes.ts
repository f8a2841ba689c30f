import { useNavigation } from '@react-navigation/native';

/** Returns a function that lists the stack's routes at the time of the call, bottom first. */
export function useOpenRoutes() {
  const navigation = useNavigation();
  return (): readonly { name: string; params?: object }[] => navigation.getState()?.routes ?? [];
}
