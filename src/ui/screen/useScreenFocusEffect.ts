import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef } from 'react';

type Cleanup = (() => void) | undefined;

/**
 * Runs the effect each time the screen comes to the front, and its cleanup when the screen is covered or goes. A new
 * effect waits for the next time, so a cleanup reads what may have changed since through a ref.
 */
// biome-ignore lint/suspicious/noConfusingVoidType: most effects have no cleanup to return
export function useScreenFocusEffect(effect: () => Cleanup | void) {
  const navigation = useNavigation();
  const period = useRef<{ cleanup: Cleanup } | undefined>(undefined);
  const end = useRef(() => {
    const cleanup = period.current?.cleanup;
    period.current = undefined;
    cleanup?.();
  });
  useEffect(() => {
    const start = () => {
      period.current ??= { cleanup: effect() || undefined };
    };
    if (navigation.isFocused()) start();
    return navigation.addListener('focus', start);
  }, [effect, navigation]);
  useEffect(() => navigation.addListener('blur', end.current), [navigation]);
  useEffect(() => end.current, []);
}
