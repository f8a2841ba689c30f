import { type ComponentRef, type ReactNode, useEffect, useRef } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { AccessibilityService } from '../base/AccessibilityService';
import { ScaledText } from '../base/ScaledText';
import { typography } from '../base/typography';
import { BackButton } from './BackButton';
import { BaseHeaderLayout, type BaseHeaderLayoutProps } from './BaseHeaderLayout';
import { Spacer } from './Spacer';

interface Props extends Omit<BaseHeaderLayoutProps, 'children'> {
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
  centerTitle?: boolean;
  withBackButton?: boolean;
  /** Replaces going back one screen. */
  onBackButtonPress?: () => void;
  rightComponent?: ReactNode;
}

/** With more characters than this, a title at the largest text size is cut off on a narrow phone. */
const LONG_TITLE = 20;

/** The usual header of a screen: back button, title on one line, and room for a button at the right. */
export function CustomHeader({
  title = '',
  titleStyle,
  centerTitle = false,
  withBackButton = true,
  onBackButtonPress,
  rightComponent,
  ...layout
}: Props) {
  const heading = useRef<ComponentRef<typeof ScaledText>>(null);
  // A screen reader's focus starts at the back button, or here if there is none.
  useEffect(() => {
    if (!withBackButton) AccessibilityService.focusScreenReader(heading);
  }, [withBackButton]);
  return (
    <BaseHeaderLayout {...layout}>
      <View style={styles.side}>
        {withBackButton ? <BackButton onPress={onBackButtonPress} /> : <Spacer />}
      </View>
      <View style={[styles.middle, centerTitle && styles.centered]}>
        <ScaledText
          ref={heading}
          accessibilityRole="header"
          aria-level={1}
          numberOfLines={1}
          maxFontSizeScaleFactor={title.length > LONG_TITLE ? 1.2 : undefined}
          style={[styles.title, titleStyle]}
        >
          {title}
        </ScaledText>
      </View>
      <View style={styles.side}>{rightComponent ?? <Spacer />}</View>
    </BaseHeaderLayout>
  );
}

const styles = StyleSheet.create({
  side: { flexShrink: 1 },
  middle: { flex: 1, alignItems: 'flex-start' },
  centered: { alignItems: 'center' },
  title: typography.bodyDemi,
});
