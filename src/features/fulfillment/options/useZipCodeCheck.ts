import { useState } from 'react';
import type { Observable } from 'rxjs';
import { logger } from '@/core/api/logger';
import { useTask } from '@/core/streams/useTask';

const outOfRangeMessage = 'Your location is out of range for Same Day Home Delivery.';
const couldNotRetrieveMessage = 'Could not retrieve product eligibility';

/** The state of a `ChangeZipCode` form, as its props. `check` emits whether the ZIP code is in delivery range. */
export function useZipCodeCheck(
  check: (zipCode: string) => Observable<boolean>,
  onAccepted: (zipCode: string) => void,
) {
  const [run, isLoading] = useTask();
  const [errorMessage, setErrorMessage] = useState<string>();

  const updateZipCode = (zipCode: string) =>
    run(() => check(zipCode), {
      next: (isInRange) => (isInRange ? onAccepted(zipCode) : setErrorMessage(outOfRangeMessage)),
      error: (error) => {
        logger.error(couldNotRetrieveMessage, error);
        setErrorMessage(couldNotRetrieveMessage);
      },
    });

  return { updateZipCode, isLoading, errorMessage, setErrorMessage };
}
