import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { LoadingScreen } from './LoadingScreen';

interface Props {
  children?: ReactNode;
  isLoading: boolean;
  /** Under the spinner. */
  message?: string;
  backdropColor?: string;
  /** Something is being saved, so there is no way back. */
  mustFinish?: boolean;
  style?: StyleProp<ViewStyle>;
  /** Keeps the children mounted, with their state, while loading. Otherwise they are remounted afterwards. */
  noUnmount?: boolean;
  /** The style of the kept children while loading; by default they are hidden and take no space. */
  noUnmountStyle?: StyleProp<ViewStyle>;
}

/** For `noUnmountStyle`: leaves the children in view under the overlay. */
export const emptyUnmountStyle: ViewStyle = {};

/** Covers the screen with a spinner while its content loads or something is being sent. */
export function Loading({
  children,
  isLoading,
  message,
  backdropColor,
  mustFinish,
  style,
  noUnmount = false,
  noUnmountStyle = styles.hidden,
}: Props) {
  return (
    <View style={[styles.container, style]}>
      <LoadingScreen
        isLoading={isLoading}
        message={message}
        backdropColor={backdropColor}
        mustFinish={mustFinish}
      />
      {noUnmount ? (
        <View collapsable={false} style={[styles.container, isLoading && noUnmountStyle]}>
          {children}
        </View>
      ) : (
        !isLoading && children
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // Fills the screen, and within a scroll view has the height of its content.
  container: { flexGrow: 1, flexShrink: 1 },
  hidden: { display: 'none' },
});
