import { useIsFocused, useNavigation } from '@react-navigation/native';
import { type ComponentType, useLayoutEffect, useState } from 'react';
import { useIsRegistered, useUserProfile } from '@/core/api/useUserProfile';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes, type RouteTarget } from '@/core/navigation/Routes';
import type { IdentityProtectedOptions } from './createScreenTable';

/**
 * Shows a screen to registered users only. Guests are sent to sign in, and then land on the screen below. A
 * user who signs out on it is taken home.
 */
export function IdentityProtectedArea({
  component: Component,
  eventAction,
  authNavigationType,
  velmoraProfileRequired = false,
}: IdentityProtectedOptions & { component: ComponentType }) {
  const { dispatch } = useNavigation();
  const isFocused = useIsFocused();
  const profile = useUserProfile();
  const isRegistered = useIsRegistered();
  const lacksLoyalty = velmoraProfileRequired && !profile?.loyaltyNumber;
  const [wasRegistered, setWasRegistered] = useState(isRegistered);

  // Redirect before the first paint, so that the empty screen never shows.
  useLayoutEffect(() => {
    const open = (target: RouteTarget) => NavigationService.navigate(target, dispatch);
    if (wasRegistered && !isRegistered) return open(Routes.Home());
    setWasRegistered(isRegistered);
    if (isRegistered) {
      if (isFocused && lacksLoyalty) open(Routes.VelmoraPrompt({ showSkipButton: false }));
    } else if (authNavigationType === 'sign-up') {
      open(Routes.SignUp());
    } else {
      open(Routes.Login({ eventAction }));
    }
  }, [dispatch, isFocused, isRegistered, wasRegistered, lacksLoyalty, eventAction, authNavigationType]);

  return isRegistered && !lacksLoyalty ? <Component /> : null;
}
