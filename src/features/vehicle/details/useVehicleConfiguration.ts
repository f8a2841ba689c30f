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
import { type AttributeOption, I_DONT_KNOW_OPTION_ID } from './useAttributeCascade';
import { useVehicleAttributes } from './useVehicleAttributes';
import { useVehicleDetails } from './useVehicleDetails';

/** The attributes that the wizard sets, which have rows of their own. */
const hiddenAttributes = ['vehicleType', 'year', 'make', 'model', 'engineBase'];

const noOptions: VehicleAttributes[] = [];
const noKeys: readonly string[] = [];

interface Clear {
  /** The link without the cleared attributes. */
  specLink: string;
  listedLink: string | undefined;
  removedAttributes: readonly string[];
}

/** The attributes that are known of a vehicle, and how to choose and clear them. */
export function useVehicleConfiguration({ id: vehicleId, specLink }: UserVehicle) {
  // A vehicle without a link gets it through the store.
  useEffect(() => {
    const loading = ACESFitmentService.loadSpecLink(vehicleId).subscribe();
    return () => loading.unsubscribe();
  }, [vehicleId]);

  // Cleared rows stay for another choice: until the link changes again, the list is that of the link before the first clear.
  const [lastClear, setLastClear] = useState<Clear>();
  const { listedLink, removedAttributes } =
    lastClear && lastClear.specLink === specLink
      ? lastClear
      : { listedLink: specLink, removedAttributes: noKeys };
  const details = useVehicleDetails(listedLink);
  const loadedList = useMemo(
    () => ({
      isKnown: details.vehicleDetails.length > 0,
      attributes: details.vehicleDetails.filter(
        ({ attributeName }) => !hiddenAttributes.includes(attributeName),
      ),
      removedAttributes,
    }),
    [details.vehicleDetails, removedAttributes],
  );
  const list = usePreviousWhileLoading(loadedList, details.isLoading);
  const keys = useAttributeKeys(list.attributes);
  const { data = noOptions, loading } = useVehicleAttributes(keys, specLink, onOptionsError);
  const attributeOptions = usePreviousWhileLoading(data, loading);
  const optionsByKey = useMemo(
    () => new Map(attributeOptions.map(({ key, options }) => [key, options])),
    [attributeOptions],
  );

  const [run, isSaving] = useTask();
  const save = (newSpecLink: string, failureMessage: string, next?: () => void) =>
    run(() => saveSpecLink(vehicleId, newSpecLink), {
      next,
      error: (error) => {
        logger.error(failureMessage, error);
        ToastService.showErrorToast(failureMessage);
      },
    });

  const clear = ({ attributeName }: VehicleSpecAttributes) => {
    if (!specLink) return;
    const cleared = APIClient.vehicle.removeVehicleAttributes({ specLink, attributes: [attributeName] });
    if (cleared.specLink === specLink) {
      ACESFitmentService.reloadFitment();
      return;
    }
    save(cleared.specLink, 'Could not clear selected vehicle attribute', () => {
      setLastClear({
        specLink: cleared.specLink,
        listedLink,
        removedAttributes: [...removedAttributes, attributeName],
      });
    });
  };

  const choose = (attribute: VehicleSpecAttributes, option: AttributeOption) => {
    AnalyticsService.trackGAEvent({
      category: EventCategory.VehicleConfiguration,
      action: attribute.attributeLabel.toLowerCase(),
      label: option.description.toLowerCase(),
    });
    // The option's link lacks the attribute too, whose row would then be gone for good.
    if (option.id === I_DONT_KNOW_OPTION_ID) clear(attribute);
    else save(option.specLink, 'Could not save selected vehicle attribute');
  };

  return { ...list, optionsByKey, isLoading: details.isLoading || loading || isSaving, choose, clear };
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
