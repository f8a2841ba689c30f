import type { ReactNode } from 'react';
import { StatusBar, type StyleProp, View, type ViewStyle } from 'react-native';
import { statusBarBackground, styles } from './BaseHeaderLayout.styles';

export type BaseHeaderLayoutProps = {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  /** Without the round corners and the shadow at the bottom. */
  hideBorders?: boolean;
  /** Ignores touches, including those on its buttons. */
  isInteractionPrevented?: boolean;
};

/** The white bar behind every header, with its children spread from left to right. */
export function BaseHeaderLayout({
  children,
  style,
  hideBorders = false,
  isInteractionPrevented = false,
}: BaseHeaderLayoutProps) {
  return (
    <View
      style={[
        styles.bar,
        !hideBorders && styles.borders,
        isInteractionPrevented && styles.untouchable,
        style,
      ]}
    >
      <StatusBar backgroundColor={statusBarBackground} barStyle="dark-content" />
      {children}
    </View>
  );
}
