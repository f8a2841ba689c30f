import {
  NavigationContainer,
  type NavigationState,
  useNavigationContainerRef,
} from '@react-navigation/native';
import { type ReactNode, useEffect } from 'react';
import { useRenderTracking } from '@/core/api/useRenderTracking';
import { NavigationInspectorService } from '@/core/navigation/NavigationInspectorService';
import { NavigationService } from '@/core/navigation/NavigationService';
import type { RouteParams } from '@/core/navigation/routeParams';
import { screenAddresses } from './screenAddresses';

type AppNavigationContainerProps = {
  children: ReactNode;
  onScreenChange: (state?: NavigationState) => void;
};

/** Connects the navigation services to the screens while it is there. */
export function AppNavigationContainer({ children, onScreenChange }: AppNavigationContainerProps) {
  useRenderTracking('NavigationContainer');
  const navigation = useNavigationContainerRef<RouteParams>();
  useEffect(() => () => NavigationService.destroy(), []);

  const follow = (state?: NavigationState) => {
    NavigationService.setDispatch(navigation.dispatch);
    onScreenChange(state);
    if (state) NavigationInspectorService.setRootNavigationState(state);
  };
  return (
    <NavigationContainer
      ref={navigation}
      linking={screenAddresses}
      documentTitle={documentTitle}
      // The first screen is no change, but what follows on it counts as coming from there.
      onReady={() => follow(navigation.getRootState())}
      onStateChange={follow}
    >
      {children}
    </NavigationContainer>
  );
}

const documentTitle = { formatter: () => 'ORVMobile' };
