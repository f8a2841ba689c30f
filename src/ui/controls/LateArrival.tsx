import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

/** In milliseconds. An earlier tap was aimed at what lay there before. */
const REACTION_TIME = 500;

/** Goes around what loads late and pushes other buttons aside. Mount it with its content, which takes no touch at first. */
export function LateArrival({ children }: { children: ReactNode }) {
  const [isSettled, setIsSettled] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsSettled(true), REACTION_TIME);
    return () => clearTimeout(timer);
  }, []);
  return (
    <View collapsable={false} style={!isSettled && styles.untouchable}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ untouchable: { pointerEvents: 'none' } });
