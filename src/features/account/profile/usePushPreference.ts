import { useEffect, useState } from 'react';
import { logger } from '@/core/api/logger';
import { PushNotificationsService } from '@/core/push/PushNotificationsService';
import { PushPermissionStatus } from '@/core/push/PushPermissionStatus';

/** The push switch. It starts on only if the phone allows notifications and the user wants them. */
export function usePushPreference() {
  const [isOn, setIsOn] = useState(true);
  const [isLoading, setIsLoading] = useState(true);
  useEffect(() => {
    Promise.all([
      PushNotificationsService.getPushPermissionStatus(),
      PushNotificationsService.retrieveAndSyncUserPushPreference(),
    ])
      .then(([status, isWanted]) => setIsOn(status === PushPermissionStatus.Granted && isWanted))
      .catch((error) => logger.error('Error on retrieving push related information', error))
      .finally(() => setIsLoading(false));
  }, []);
  return { isOn, setIsOn, isLoading };
}
