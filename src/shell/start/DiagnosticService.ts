import type { UserProfile } from '@client/contract/customer/user';
import type { ErrorInfo } from 'react';
import { DeviceInfoService } from '@/core/api/DeviceInfoService';
import { logger } from '@/core/api/logger';
import { newRelicAgent } from '@/platform/vendors/newRelicAgent';

/** Reports the device, the user, the open screen and render errors to the monitoring agent. */
class DiagnosticServiceImpl {
  constructor() {
    const { os, client, device } = DeviceInfoService.clientInfo;
    newRelicAgent.setAttribute('clientInfo', [os, client, device].join(','));
    newRelicAgent.setAttribute('userAgent', DeviceInfoService.userAgent);
  }

  setUser({ userId, type }: Pick<UserProfile, 'userId' | 'type'>): void {
    newRelicAgent.setUserId(`${type}-${userId}`);
  }

  /** Resolves once the agent has started an interaction with this name. */
  async screenOpened(routeName: string): Promise<void> {
    const message = `Opened screen ${routeName}`;
    // biome-ignore lint/suspicious/noConsole: development output
    if (__DEV__) console.info(message);
    logger.info(message);
    await newRelicAgent.startInteraction(routeName);
  }

  renderError(error: unknown, { componentStack }: ErrorInfo): void {
    const { name, message, stack } = (error ?? {}) as Partial<Error>;
    const location = this.exceptionLocation(componentStack) ?? this.exceptionLocation(stack) ?? '<unknown>';
    newRelicAgent.recordError(name || 'Unnamed render error', message || String(error), location, {
      componentStack,
      stack,
    });
  }

  /** Returns a stack's innermost frame: its second line, after the message. */
  exceptionLocation(stack?: string | null): string | undefined {
    const line = stack?.trim() && stack.split('\n')[1];
    return line?.trim().replace(/^(in|at) /, '') || undefined;
  }
}

export const DiagnosticService = new DiagnosticServiceImpl();
