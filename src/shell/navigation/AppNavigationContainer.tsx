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

interface Props {
  children: ReactNode;
  onScreenChange: (state?: NavigationState) => void;
}

/** Connects the navigation services to the screens while it is mounted. */
export function AppNavigationContainer({ children, onScreenChange }: Props) {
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
      // The first screen fires no change event, but must be recorded as the origin of the next one.
      onReady={() => follow(navigation.getRootState())}
      onStateChange={follow}
    >
      {children}
    </NavigationContainer>
  );
}

const documentTitle = { formatter: () => 'ORVMobile' };
