import { useEffect, useState } from 'react';
import { ignoreLoggedError } from '@/core/streams/ignoreLoggedError';
import { CyberSourceService } from './CyberSourceService';

/**
 * Profiles the device for each new order id and returns the latest request; before the first, a resolved promise.
 * Call `CyberSourceService.configure` in an earlier effect.
 */
export function useCyberSourceDoProfilePromise(orderId: string | undefined) {
  const [promise, setPromise] = useState<Promise<string | undefined>>(() => Promise.resolve(undefined));
  useEffect(() => {
    if (!orderId) return;
    const request = CyberSourceService.doProfileRequest(orderId);
    // After a failure a card payment goes ahead without a profile.
    request.catch(ignoreLoggedError);
    setPromise(request);
  }, [orderId]);
  return promise;
}
