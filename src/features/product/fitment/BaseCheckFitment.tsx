import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { EventCategory } from '@/core/analytics/EventCategory';
import { Routes } from '@/core/navigation/Routes';
import type { RouteParams } from '@/core/navigation/routeParams';
import { trackOnScreens } from '@/features/fulfillment/common/trackOnScreens';
import { Touchable } from '@/ui/controls/Touchable';
import { useNavigateAway } from '@/ui/modals/navigateAway';

export type MissingAttributes = RouteParams['VehicleDetailsPrompt'];

interface Props extends MissingAttributes {
  /** Sent under the open screen's category, if that is the product list or the product details. */
  gaEvent: { action: string; label: string };
  containerStyle?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A frame whose press asks the shopper for the vehicle's attributes that the fitment depends on. */
export function BaseCheckFitment({
  fitmentVehicle,
  fitmentVehicleSpecLink,
  missingVehicleAttributes,
  gaEvent,
  containerStyle,
  children,
}: Props) {
  const navigateAway = useNavigateAway();
  const openPrompt = () => {
    trackOnScreens([EventCategory.ProductList, EventCategory.ProductDetail], gaEvent.action, gaEvent.label);
    navigateAway(
      Routes.VehicleDetailsPrompt({ fitmentVehicle, fitmentVehicleSpecLink, missingVehicleAttributes }),
    );
  };
  return (
    <Touchable onPress={openPrompt} style={containerStyle}>
      {children}
    </Touchable>
  );
}
