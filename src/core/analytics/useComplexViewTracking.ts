import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { useSelector } from 'react-redux';
import { isAppActive } from '@/platform/runtime/isAppActive';
import { useOnAppStateChangeEffect } from '@/platform/runtime/useOnAppStateChangeEffect';
import { getIsSplashHidden } from '../store/appLifecycle';
import { useStableCallback } from '../streams/useStableCallback';
import { AnalyticsService } from './AnalyticsService';
import type { ScreenView } from './trackView';

const appStates = ['active', 'inactive', 'background'] as const;

/**
 * Reports the calling screen's view once per visit, when it is in front and has loaded. Returning to the
 * screen or to the app is a new visit.
 *
 *     useComplexViewTracking({ screen: 'Home', campaignData: route.params?.campaignData });
 */
export function useComplexViewTracking<Screen extends string>({
  isScreenLoading = false,
  ...view
}: ScreenView<Screen> & { isScreenLoading?: boolean }): void {
  const navigation = useNavigation();
  const isSplashHidden = useSelector(getIsSplashHidden);
  const isSent = useRef(false);

  const check = useStableCallback(() => {
    if (!navigation.isFocused() || !isAppActive()) isSent.current = false;
    else if (isSplashHidden && !isScreenLoading && !isSent.current) {
      isSent.current = true;
      AnalyticsService.trackView(view as ScreenView<Screen>);
    }
  });
  useEffect(() => check());
  useOnAppStateChangeEffect(appStates, check);
  // A listener causes no render, unlike `useIsFocused`.
  useEffect(() => navigation.addListener('focus', check), [navigation]);
  useEffect(() => navigation.addListener('blur', check), [navigation]);
}
