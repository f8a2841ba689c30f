import type { ReactElement, ReactNode } from 'react';
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native';
import { ScaledText } from '../base/ScaledText';
import { Icon } from '../controls/Icon';
import { TextButton } from '../controls/TextButton';
import { ChevronDownIcon, ChevronUpIcon } from '../icons/commonIcons';
import { CollapsibleBody } from './CollapsibleBody';
import {
  chevronIconHeight,
  chevronIconWidth,
  hitSlop,
  ContolledCollapsibleStyles as styles,
} from './ContolledCollapsible.styles';

export type ContolledCollapsibleProps = {
  title?: string;
  /** One line below the title, or two of enlarged text. */
  description?: string;
  /** In place of title and description. */
  titleComponent?: ReactElement;
  collapsed: boolean;
  setCollapsed: (collapsed: boolean) => void;
  onCollapsedChange?: (collapsed: boolean) => void;
  unmountChildrenWhenCollapsed?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  headerStyle?: StyleProp<ViewStyle>;
  headerTextStyle?: StyleProp<TextStyle>;
  contentStyle?: StyleProp<ViewStyle>;
  /** Renders a custom header, which must toggle the section itself. */
  header?: (collapsed: boolean, setCollapsed: (collapsed: boolean) => void) => ReactNode;
  /** In place of the chevrons; `null` for none. */
  chevronUp?: ReactElement | null;
  chevronDown?: ReactElement | null;
  /** In milliseconds. */
  animationDuration?: number;
  children?: ReactNode;
  accessibilityLabel?: string;
};

const chevron = { imageWidth: chevronIconWidth, imageHeight: chevronIconHeight };

/** A collapsible section whose state is controlled by its parent. */
export function ContolledCollapsible({
  title,
  description,
  titleComponent,
  collapsed,
  setCollapsed,
  onCollapsedChange,
  unmountChildrenWhenCollapsed = false,
  containerStyle,
  headerStyle,
  headerTextStyle,
  contentStyle,
  header,
  chevronUp = <Icon Image={ChevronUpIcon} {...chevron} />,
  chevronDown = <Icon Image={ChevronDownIcon} {...chevron} />,
  animationDuration = 300,
  children,
  accessibilityLabel = title,
}: ContolledCollapsibleProps) {
  const toggle = () => {
    setCollapsed(!collapsed);
    onCollapsedChange?.(!collapsed);
  };
  return (
    <View style={containerStyle}>
      {header ? (
        header(collapsed, setCollapsed)
      ) : (
        <TextButton
          activeOpacity={1}
          hitSlop={hitSlop}
          onPress={toggle}
          accessibilityLabel={accessibilityLabel}
          aria-expanded={!collapsed}
          style={[styles.header, headerStyle]}
        >
          {titleComponent ?? (
            <View style={styles.titleBlock}>
              <ScaledText style={[styles.title, headerTextStyle]}>{title}</ScaledText>
              {description && (
                <ScaledText numberOfLines={1} enlargedLines={2} style={styles.description}>
                  {description}
                </ScaledText>
              )}
            </View>
          )}
          {collapsed ? chevronDown : chevronUp}
        </TextButton>
      )}
      <CollapsibleBody
        collapsed={collapsed}
        unmountWhenCollapsed={unmountChildrenWhenCollapsed}
        duration={animationDuration}
      >
        <View style={[styles.content, contentStyle]}>{children}</View>
      </CollapsibleBody>
    </View>
  );
}
