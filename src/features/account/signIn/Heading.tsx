import type { StyleProp, TextStyle } from 'react-native';
import { ScaledText } from '@/ui/base/ScaledText';
import { identityStyles } from './identityStyles';

/** The title of a screen whose header has none. */
export function Heading({ children, style }: { children: string; style?: StyleProp<TextStyle> }) {
  return (
    <ScaledText accessibilityRole="header" aria-level={1} style={[identityStyles.heading, style]}>
      {children}
    </ScaledText>
  );
}
