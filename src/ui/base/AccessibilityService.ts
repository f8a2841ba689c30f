import type { RefObject } from 'react';
import { AccessibilityInfo, type EmitterSubscription, type HostInstance, Platform } from 'react-native';
import { logger } from '@/core/api/logger';

/** Reports whether the phone's screen reader is on, moves its focus and gives it messages to read. */
class AccessibilityServiceImpl {
  private isScreenReaderEnabled: boolean = false;
  private isInitialized: boolean = false;
  private screenReaderChangedListener: EmitterSubscription | undefined;

  async init() {
    if (this.isInitialized) return;
    // Browsers don't expose this, and React Native's check always returns true there.
    if (Platform.OS === 'web') return;
    try {
      this.isScreenReaderEnabled = await AccessibilityInfo.isScreenReaderEnabled();
    } catch (error) {
      logger.error('Could not initialize accessibility service ', error);
    }
    this.screenReaderChangedListener = AccessibilityInfo.addEventListener(
      'screenReaderChanged',
      this.updateScreenReaderState,
    );
    this.isInitialized = true;
  }

  getIsScreenReaderEnabled() {
    return this.isScreenReaderEnabled;
  }

  focusScreenReader(ref: RefObject<HostInstance | null>) {
    if (!this.isScreenReaderEnabled || !ref.current) return;
    AccessibilityInfo.sendAccessibilityEvent(ref.current, 'focus');
  }

  /** Messages wait for each other, so that the errors of several fields don't cut each other off. */
  announce(message: string) {
    if (!this.getIsScreenReaderEnabled()) return;
    AccessibilityInfo.announceForAccessibilityWithOptions(message, { queue: true });
  }

  releaseResources() {
    this.screenReaderChangedListener?.remove();
  }

  updateScreenReaderState = (isScreenReaderEnabled: boolean) => {
    this.isScreenReaderEnabled = isScreenReaderEnabled;
  };
}

export const AccessibilityService = new AccessibilityServiceImpl();
