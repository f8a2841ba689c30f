import { createContext, createRef, type ReactNode, type Ref, useImperativeHandle, useState } from 'react';
import {
  KeyboardAvoidingView,
  ScrollView,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Subject } from 'rxjs';
import { defaultErrorMessage } from '@/core/texts/extractErrorMessage';
import { phoneOS } from '@/platform/device/phone';
import { ErrorPlaceholder } from '../base/ErrorPlaceholder';
import { SectionErrorBoundary } from '../base/SectionErrorBoundary';
import { scale, zIndex } from '../base/scale';

interface Props {
  /** A ref to the scrolling body. */
  ref?: Ref<ScrollView>;
  header?: ReactNode;
  children?: ReactNode;
  footer?: ReactNode;
  /** Rendered over everything else. */
  popup?: ReactNode;
  style?: {
    container?: StyleProp<ViewStyle>;
    scrollView?: StyleProp<ViewStyle>;
    scrollViewContent?: StyleProp<ViewStyle>;
  };
  withScrollView?: boolean;
  /** Moves body and footer above the keyboard of an iPhone. */
  withKeyboardAvoidingView?: boolean;
  noBounces?: boolean;
}

export const createScroller = () => ({ body: createRef<ScrollView>(), resizes$: new Subject<void>() });

/** The scrolling body of the screen around a component. See `useReveal`. */
export const ScrollerContext = createContext(createScroller());

/** The frame of a screen: a header, a body that takes the free space, and a footer. */
export function ScreenLayout({
  ref,
  header,
  children,
  footer,
  popup,
  style = {},
  withScrollView = false,
  withKeyboardAvoidingView = true,
  noBounces = false,
}: Props) {
  // The avoiding view measures from the top of the screen's frame, which starts below the top inset.
  const { top: keyboardVerticalOffset } = useSafeAreaInsets();
  const [scroller] = useState(createScroller);
  useImperativeHandle(ref, () => scroller.body.current as ScrollView);
  // One incomplete record can make the body throw. The header keeps the way back.
  const body = (
    <SectionErrorBoundary
      name="Screen"
      resetKey={children}
      fallback={<ErrorPlaceholder errorMessage={defaultErrorMessage} style={styles.failure} />}
    >
      {children}
    </SectionErrorBoundary>
  );
  const content = (
    <>
      {withScrollView ? (
        <ScrollView
          ref={scroller.body}
          onLayout={() => scroller.resizes$.next()}
          bounces={!noBounces}
          overScrollMode={noBounces ? 'never' : 'auto'}
          // A tap on a control presses it; a tap elsewhere closes the keyboard.
          keyboardShouldPersistTaps="handled"
          style={[styles.fill, style.scrollView]}
          contentContainerStyle={[Boolean(footer) && styles.aboveFooter, style.scrollViewContent]}
        >
          <ScrollerContext value={scroller}>{body}</ScrollerContext>
        </ScrollView>
      ) : (
        <View style={styles.fill}>{body}</View>
      )}
      {footer}
    </>
  );
  return (
    <View style={[styles.fill, style.container]}>
      <View style={styles.header}>{header}</View>
      {phoneOS === 'ios' && withKeyboardAvoidingView ? (
        <KeyboardAvoidingView
          behavior="padding"
          keyboardVerticalOffset={keyboardVerticalOffset}
          style={styles.fill}
        >
          {content}
        </KeyboardAvoidingView>
      ) : (
        content
      )}
      {popup}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  header: { zIndex: zIndex.screenHeader, pointerEvents: 'box-none' },
  failure: { margin: scale(16) },
  aboveFooter: { paddingBottom: scale(16) },
});
