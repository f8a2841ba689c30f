import { useEffect, useRef } from 'react';
import { Platform } from 'react-native';
import { useIsInFront } from '@/core/navigation/useIsInFront';
import { AccessibilityService } from './AccessibilityService';

// A browser reads an alert when it appears; a phone has to be asked.
const messageProps = Platform.OS === 'web' ? ({ role: 'alert' } as const) : undefined;

/**
 * Makes screen readers read a message when it appears or changes, or once its screen is in front. Spread the result onto
 * the element that shows it.
 */
export function useAnnouncement(message: string | undefined) {
  const isInFront = useIsInFront(!!message);
  const announced = useRef<string>(undefined);
  useEffect(() => {
    if (message && (!isInFront || message === announced.current)) return;
    announced.current = message;
    if (message) AccessibilityService.announce(message);
  }, [message, isInFront]);
  return messageProps;
}
