import { type ReactNode, useState } from 'react';
import { View } from 'react-native';

interface Props {
  isLoading: boolean;
  children: ReactNode;
}

/** Keeps its height while its content loads again, so that what the shopper was reading doesn't move. */
export function SteadyHeight({ isLoading, children }: Props) {
  const [height, setHeight] = useState(0);
  return (
    <View
      testID="steady_height"
      collapsable={false}
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      style={isLoading && height > 0 && { height, overflow: 'hidden' }}
    >
      {children}
    </View>
  );
}
