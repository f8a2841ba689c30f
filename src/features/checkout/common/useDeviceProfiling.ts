import { useEffect } from 'react';
import { ignoreLoggedError } from '@/core/streams/ignoreLoggedError';
import { CyberSourceService } from './CyberSourceService';

/** Profiles the device for each new order id. Call `CyberSourceService.configure` in an earlier effect. */
export function useDeviceProfiling(orderId: string | undefined) {
  useEffect(() => {
    // After a failure a card payment goes ahead without a profile.
    if (orderId) CyberSourceService.doProfileRequest(orderId).catch(ignoreLoggedError);
  }, [orderId]);
}
