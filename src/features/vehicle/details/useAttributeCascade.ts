import type { VehicleAttributes } from '@client/contract/vehicles/vehicle';
import { useEffect, useRef, useState } from 'react';
import { Subscription } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { manageIsLoadingFlag } from '@/core/streams/manageIsLoadingFlag';
import { ToastService } from '@/core/toasts/ToastService';

export type AttributeOption = VehicleAttributes['options'][number];

/** The id of the option that every list offers to those who don't know. */
export const I_DONT_KNOW_OPTION_ID = 0;

/** Attributes to be chosen one after another, as each choice narrows what the later ones offer. */
export function useAttributeCascade(attributeDetails: VehicleAttributes[]) {
  const [attributes, setAttributes] = useState(attributeDetails);
  // One choice per attribute, in order. The last one's link includes all of them.
  const [choices, setChoices] = useState<readonly AttributeOption[]>([]);
  const [isLoadingOptions, setIsLoadingOptions] = useState(false);
  const reload = useRef(Subscription.EMPTY);
  useEffect(() => () => reload.current.unsubscribe(), []);

  const choose = (index: number, option: AttributeOption) => {
    // The latest choice wins, so this doesn't use `useTask`.
    reload.current.unsubscribe();
    setChoices([...choices.slice(0, index), option]);
    const laterKeys = attributes.slice(index + 1).map(({ key }) => key);
    if (laterKeys.length === 0) return;
    reload.current = APIClient.vehicle
      .getVehicleAttributes(laterKeys, option.specLink, true)
      .pipe(manageIsLoadingFlag(setIsLoadingOptions))
      .subscribe({
        next: ({ attributeDetails: reloaded }) =>
          setAttributes((current) =>
            current.map((attribute) => reloaded.find(({ key }) => key === attribute.key) ?? attribute),
          ),
        error: (error) => {
          // Undo the choice: the later attributes still have options that don't match it.
          setChoices(choices.slice(0, index));
          logger.error('Error loading vehicle attributes', error);
          ToastService.showErrorToast('Error loading the needed fitment information');
        },
      });
  };

  return { attributes, choices, choose, isLoadingOptions };
}
