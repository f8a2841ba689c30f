import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { useSelector } from 'react-redux';
import { isAppActive } from '@/platform/runtime/isAppActive';
import { useOnAppStateChangeEffect } from '@/platform/runtime/useOnAppStateChangeEffect';
import { getIsSplashHidden } from '../store/appLifecycle';
import { AnalyticsService } from './AnalyticsService';
import type { ScreenView } from './trackView';

const appStates = ['active', 'inactive', 'background'] as const;

/**
 * Reports the view of the screen that calls it, once a visit: when the user has it before him and it has loaded. Coming
 * back to the screen or to the app is a new visit.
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

  const check = () => {
    if (!navigation.isFocused() || !isAppActive()) isSent.current = false;
    else if (isSplashHidden && !isScreenLoading && !isSent.current) {
      isSent.current = true;
      AnalyticsService.trackView(view as unknown as ScreenView<Screen>);
    }
  };

  const latestCheck = useRef(check);
  useEffect(() => {
    latestCheck.current = check;
    check();
  });
  useOnAppStateChangeEffect(appStates, check);
  // Listening costs no render, unlike the library's own hook.
  useEffect(() => navigation.addListener('focus', () => latestCheck.current()), [navigation]);
  useEffect(() => navigation.addListener('blur', () => latestCheck.current()), [navigation]);
}
