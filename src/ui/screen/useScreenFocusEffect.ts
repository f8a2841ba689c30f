import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef } from 'react';

type Cleanup = (() => void) | undefined;

/**
 * Runs the effect each time the screen gains focus, and its cleanup on blur or unmount. A new effect runs
 * only on the next focus, so a cleanup should read changing values through a ref.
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
