import { FitmentStatus } from '@client/contract/catalog/fitmentEnums';
import type { Vehicle } from '@client/contract/vehicles/vehicle';
import type { SeedProduct } from '../products';
import { type AttributeKey, possibleValues, specLinkOf } from '../specLinks';
import { findVehicle } from '../vehicles';
import type { FitFamily } from './fitFamilies';
import { suitableVariants } from './suitableVariants';

interface Fitment {
  status: FitmentStatus;
  /** The attribute that would settle the fitment, when the product only may fit. */
  missingAttribute?: AttributeKey;
  /** Notes on its position and conditions. */
  notes: string[];
}

/** The shop has few parts for vehicles other than cars. */
function familiesFor(vehicleType: string): FitFamily[] {
  if (vehicleType === '6') return ['motorcycleBattery'];
  return vehicleType === '9' ? ['wiper', 'bulb'] : ['platform', 'battery', 'oil', 'wiper', 'bulb'];
}

const doesNotFit: Fitment = { status: FitmentStatus.DoesNotFit, notes: [] };

/**
 * Computes how products fit a vehicle; undefined for universal ones. Without a more specific link, the
 * vehicle may have any of its model's configurations.
 */
export function fitmentFor(vehicle: Vehicle, specLink = specLinkOf(vehicle.id)) {
  const type = findVehicle(vehicle.id)?.type ?? '3';
  const isElectric = /electric/i.test(vehicle.engine);
  const suitable: Partial<Record<FitFamily, Partial<Record<string, string>>>> = {};

  return ({ fit }: Pick<SeedProduct, 'fit'>): Fitment | undefined => {
    if (!fit) return undefined;
    const { family, variant, side, condition, isForEngines } = fit;
    if (!familiesFor(type).includes(family) || (isForEngines && isElectric)) return doesNotFit;

    suitable[family] ??= suitableVariants[family](vehicle);
    const note = suitable[family][variant];
    if (note === undefined) return doesNotFit;

    const notes = [side, note, condition && `With ${condition.value}`].filter((text) => !!text) as string[];
    if (!condition) return { status: FitmentStatus.Exact, notes };
    const values = specLink ? possibleValues(specLink, condition.attribute) : [];
    if (values.length > 0 && !values.includes(condition.value)) return doesNotFit;
    if (values.length === 1) return { status: FitmentStatus.Exact, notes };
    return { status: FitmentStatus.Partial, missingAttribute: condition.attribute, notes };
  };
}
