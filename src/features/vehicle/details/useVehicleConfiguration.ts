import type { UserVehicle } from '@client/contract/vehicles/garage';
import type { VehicleAttributes, VehicleSpecAttributes } from '@client/contract/vehicles/vehicle';
import { useEffect, useMemo, useState } from 'react';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { manageIsLoadingFlag } from '@/core/streams/manageIsLoadingFlag';
import { useCleanup } from '@/core/streams/useCleanup';
import { ToastService } from '@/core/toasts/ToastService';
import { ACESFitmentService } from './ACESFitmentService';
import { saveSpecLink } from './saveSpecLink';
import type { AttributeOption } from './useAttributeCascade';
import { useVehicleAttributes } from './useVehicleAttributes';
import { useVehicleDetails } from './useVehicleDetails';

/** What the user has chosen as the vehicle itself, and not as a detail of it. */
const hiddenAttributes = ['vehicleType', 'year', 'make', 'model', 'engineBase'];

const noOptions: VehicleAttributes[] = [];
const noKeys: readonly string[] = [];

/** What has been cleared in a list of attributes; it goes with the list. */
type Removal = { list?: VehicleSpecAttributes[]; keys: readonly string[] };

/** The attributes that are known of a vehicle, and how to choose and clear them. */
export function useVehicleConfiguration({ id: vehicleId, specLink }: UserVehicle) {
  // A vehicle without a link gets it through the store.
  useEffect(() => {
    const loading = ACESFitmentService.loadSpecLink(vehicleId).subscribe();
    return () => loading.unsubscribe();
  }, [vehicleId]);

  // Once something is cleared the list is not loaded until the next choice: its row stays, to be chosen anew.
  const [isListKept, setIsListKept] = useState(false);
  const details = useVehicleDetails(specLink, isListKept);
  const vehicleDetails = useLastLoaded(details.vehicleDetails, details.isLoading);
  const [removal, setRemoval] = useState<Removal>({ keys: noKeys });
  const removedAttributes = removal.list === vehicleDetails ? removal.keys : noKeys;
  const attributes = useMemo(
    () => vehicleDetails.filter(({ attributeName }) => !hiddenAttributes.includes(attributeName)),
    [vehicleDetails],
  );
  const keys = useAttributeKeys(attributes);
  const { data = noOptions, loading } = useVehicleAttributes(keys, specLink, onOptionsError);
  const attributeOptions = useLastLoaded(data, loading);
  const optionsByKey = useMemo(
    () => new Map(attributeOptions.map(({ key, options }) => [key, options])),
    [attributeOptions],
  );

  const cleanup = useCleanup();
  const [isSaving, setIsSaving] = useState(false);
  const save = (newSpecLink: string, onSaved: () => void, message: string) => {
    const saving = saveSpecLink(vehicleId, newSpecLink)
      .pipe(manageIsLoadingFlag(setIsSaving))
      .subscribe({
        next: onSaved,
        error: (error) => {
          logger.error(message, error);
          ToastService.showErrorToast(message);
        },
      });
    cleanup.add(saving);
  };

  return {
    attributes,
    optionsByKey,
    removedAttributes,
    isLoading: details.isLoading || loading || isSaving,
    isKnown: vehicleDetails.length > 0,

    choose({ attributeLabel }: VehicleSpecAttributes, option: AttributeOption) {
      AnalyticsService.trackGAEvent({
        category: 'vehicle garage configuration specifics',
        action: attributeLabel.toLowerCase(),
        label: option.description.toLowerCase(),
      });
      save(option.specLink, () => setIsListKept(false), 'Could not save selected vehicle attribute');
    },

    clear({ attributeName }: VehicleSpecAttributes) {
      if (!specLink) return;
      const cleared = APIClient.vehicle.removeVehicleAttributes({ specLink, attributes: [attributeName] });
      if (cleared.specLink === specLink) {
        ACESFitmentService.reloadFitment();
        return;
      }
      save(
        cleared.specLink,
        () => {
          setIsListKept(true);
          setRemoval({ list: vehicleDetails, keys: [...removedAttributes, attributeName] });
        },
        'Could not clear selected vehicle attribute',
      );
    },
  };
}

function onOptionsError(error: Error) {
  logger.error('Error loading vehicle attributes', error);
  ToastService.showErrorToast('Error loading the needed vehicle information');
}

/** While more is loading, what was there before: the rows stay in their places. */
function useLastLoaded<Value>(value: Value, isLoading: boolean): Value {
  const [lastLoaded, setLastLoaded] = useState(value);
  if (!isLoading && lastLoaded !== value) setLastLoaded(value);
  return isLoading ? lastLoaded : value;
}

/** The same list as long as it holds the same keys. */
function useAttributeKeys(attributes: VehicleSpecAttributes[]): readonly string[] {
  const joined = attributes.map(({ attributeName }) => attributeName).join();
  return useMemo(() => (joined ? joined.split(',') : noKeys), [joined]);
}
