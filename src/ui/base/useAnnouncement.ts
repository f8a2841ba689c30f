import { useEffect } from 'react';
import { AccessibilityInfo, Platform } from 'react-native';
import { AccessibilityService } from './AccessibilityService';

// A browser reads an alert when it appears; a phone has to be asked.
const messageProps = Platform.OS === 'web' ? ({ role: 'alert' } as const) : undefined;

/**
 * Makes screen readers read a message when it appears or changes. Spread the result onto the element that
 * shows it.
 */
export function useAnnouncement(message: string | undefined) {
  useEffect(() => {
    // Queued, so that the errors of several fields don't cut each other off.
    if (message && AccessibilityService.getIsScreenReaderEnabled())
      AccessibilityInfo.announceForAccessibilityWithOptions(message, { queue: true });
  }, [message]);
  return messageProps;
}
