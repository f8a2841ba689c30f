import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import type { RouteParams } from '@/core/navigation/routeParams';
import { Touchable } from '@/ui/controls/Touchable';

export type MissingAttributes = RouteParams['VehicleDetailsPrompt'];

interface Props extends MissingAttributes {
  gaEvent?: Parameters<typeof AnalyticsService.trackGAEvent>[0];
  /** Called before the prompt opens. */
  onPress?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A frame whose press asks the shopper for the vehicle's attributes that the fitment depends on. */
export function BaseCheckFitment({
  fitmentVehicle,
  fitmentVehicleSpecLink,
  missingVehicleAttributes,
  gaEvent,
  onPress,
  containerStyle,
  children,
}: Props) {
  const openPrompt = () => {
    if (gaEvent) AnalyticsService.trackGAEvent(gaEvent);
    onPress?.();
    NavigationService.navigate(
      Routes.VehicleDetailsPrompt({ fitmentVehicle, fitmentVehicleSpecLink, missingVehicleAttributes }),
    );
  };
  return (
    <Touchable onPress={openPrompt} style={containerStyle}>
      {children}
    </Touchable>
  );
}
