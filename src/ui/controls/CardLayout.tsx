import { memo, type ReactElement, type ReactNode, useMemo } from 'react';
import { type AccessibilityRole, type StyleProp, View, type ViewStyle } from 'react-native';
import Svg, { Defs, Path, RadialGradient, Stop } from 'react-native-svg';
import { palette } from '../base/palette';
import { CardLayoutStyles as styles } from './CardLayout.styles';
import { Touchable } from './Touchable';

interface Props {
  children: ReactNode;
  /** Makes the whole card one button. */
  onPress?: () => void;
  withRibbon?: boolean;
  ribbonColor?: string;
  /** The colour of the fold under the ribbon. */
  ribbonBackgroundColor?: string;
  RibbonIcon?: ReactElement;
  /** When false, screen readers reach a pressable card's children one by one: one of them must do the same. */
  isAccessibilityContainer?: boolean;
  accessibilityRole?: AccessibilityRole;
  containerStyle?: StyleProp<ViewStyle>;
  ribbonStyle?: StyleProp<ViewStyle>;
  iconStyle?: StyleProp<ViewStyle>;
}

const FLAG = 'M4,0C1.8,0,0,1.8,0,4v28h36L48,0H36H4z';

/** The white card used throughout the app. */
export const CardLayout = memo(function CardLayout({
  children,
  onPress,
  withRibbon = false,
  ribbonColor,
  ribbonBackgroundColor,
  RibbonIcon,
  isAccessibilityContainer = true,
  accessibilityRole,
  containerStyle,
  ribbonStyle,
  iconStyle,
}: Props) {
  const ribbon = useMemo(
    () => (
      <View style={[styles.ribbon, ribbonStyle]}>
        <Svg width={52} height={36} viewBox="0 0 52 36">
          <Defs>
            <RadialGradient id="shadow" cx="50%" cy="50%" r="90%" fx="0%" fy="0%">
              <Stop offset="0%" stopColor={palette.orvaneVoid} stopOpacity={0.16} />
              <Stop offset="90%" stopColor={palette.orvaneVoid} stopOpacity={0} />
            </RadialGradient>
          </Defs>
          <Path d={FLAG} fill="url(#shadow)" transform="translate(4 3)" />
          <Path d={FLAG} fill={ribbonColor} />
          <Path d="M0,32h4v4L0,32z" fill={ribbonBackgroundColor} />
        </Svg>
        {RibbonIcon && <View style={[styles.icon, iconStyle]}>{RibbonIcon}</View>}
      </View>
    ),
    [RibbonIcon, iconStyle, ribbonColor, ribbonBackgroundColor, ribbonStyle],
  );
  const content = (
    <>
      {withRibbon && ribbon}
      {children}
    </>
  );
  if (!onPress) return <View style={[styles.container, containerStyle]}>{content}</View>;
  return (
    <Touchable
      onPress={onPress}
      accessible={isAccessibilityContainer}
      focusable={isAccessibilityContainer}
      accessibilityRole={isAccessibilityContainer ? accessibilityRole : undefined}
      style={[styles.container, containerStyle]}
    >
      {content}
    </Touchable>
  );
});
