import type { UserVehicle } from '@client/contract/vehicles/garage';
import type { VehicleAttributes, VehicleSpecAttributes } from '@client/contract/vehicles/vehicle';
import { useEffect, useMemo, useState } from 'react';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { useTask } from '@/core/streams/useTask';
import { ToastService } from '@/core/toasts/ToastService';
import { ACESFitmentService } from './ACESFitmentService';
import { saveSpecLink } from './saveSpecLink';
import type { AttributeOption } from './useAttributeCascade';
import { useVehicleAttributes } from './useVehicleAttributes';
import { useVehicleDetails } from './useVehicleDetails';

/** The attributes that the wizard sets, which have rows of their own. */
const hiddenAttributes = ['vehicleType', 'year', 'make', 'model', 'engineBase'];

const noOptions: VehicleAttributes[] = [];
const noKeys: readonly string[] = [];

/** The keys cleared in a list of attributes; they expire when the list is reloaded. */
type Removal = { list?: VehicleSpecAttributes[]; keys: readonly string[] };

/** The attributes that are known of a vehicle, and how to choose and clear them. */
export function useVehicleConfiguration({ id: vehicleId, specLink }: UserVehicle) {
  // A vehicle without a link gets it through the store.
  useEffect(() => {
    const loading = ACESFitmentService.loadSpecLink(vehicleId).subscribe();
    return () => loading.unsubscribe();
  }, [vehicleId]);

  // Once something is cleared the list is not reloaded until the next choice, so that the cleared row stays.
  const [isListKept, setIsListKept] = useState(false);
  const details = useVehicleDetails(specLink, isListKept);
  const vehicleDetails = usePreviousWhileLoading(details.vehicleDetails, details.isLoading);
  const [removal, setRemoval] = useState<Removal>({ keys: noKeys });
  const removedAttributes = removal.list === vehicleDetails ? removal.keys : noKeys;
  const attributes = useMemo(
    () => vehicleDetails.filter(({ attributeName }) => !hiddenAttributes.includes(attributeName)),
    [vehicleDetails],
  );
  const keys = useAttributeKeys(attributes);
  const { data = noOptions, loading } = useVehicleAttributes(keys, specLink, onOptionsError);
  const attributeOptions = usePreviousWhileLoading(data, loading);
  const optionsByKey = useMemo(
    () => new Map(attributeOptions.map(({ key, options }) => [key, options])),
    [attributeOptions],
  );

  const [run, isSaving] = useTask();
  const save = (newSpecLink: string, onSaved: () => void, message: string) =>
    run(() => saveSpecLink(vehicleId, newSpecLink), {
      next: onSaved,
      error: (error) => {
        logger.error(message, error);
        ToastService.showErrorToast(message);
      },
    });

  return {
    attributes,
    optionsByKey,
    removedAttributes,
    isLoading: details.isLoading || loading || isSaving,
    isKnown: vehicleDetails.length > 0,

    choose({ attributeLabel }: VehicleSpecAttributes, option: AttributeOption) {
      AnalyticsService.trackGAEvent({
        category: EventCategory.VehicleConfiguration,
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
      // Before the new link arrives, which would reload the list.
      setIsListKept(true);
      save(
        cleared.specLink,
        () => setRemoval({ list: vehicleDetails, keys: [...removedAttributes, attributeName] }),
        'Could not clear selected vehicle attribute',
      );
    },
  };
}

function onOptionsError(error: Error) {
  logger.error('Error loading vehicle attributes', error);
  ToastService.showErrorToast('Error loading the needed vehicle information');
}

/** Keeps the rows in place during a reload. */
function usePreviousWhileLoading<Value>(value: Value, isLoading: boolean): Value {
  const [lastLoaded, setLastLoaded] = useState(value);
  if (!isLoading && lastLoaded !== value) setLastLoaded(value);
  return isLoading ? lastLoaded : value;
}

/** Returns the attributes' keys as an array that is stable until they change. */
function useAttributeKeys(attributes: VehicleSpecAttributes[]): readonly string[] {
  const joined = attributes.map(({ attributeName }) => attributeName).join();
  return useMemo(() => (joined ? joined.split(',') : noKeys), [joined]);
}
