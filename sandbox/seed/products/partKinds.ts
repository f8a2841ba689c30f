import type { Prop65Value } from '@client/contract/commerce/cartEnums';
import type { AttributeKey } from '../specLinks';
import type { PartBrandId } from './brands';
import type { FitFamily } from './fitFamilies';

/** What a product's pictures show. */
export type ProductKind =
  | 'air-filter'
  | 'alternator'
  | 'battery'
  | 'belt'
  | 'bottle'
  | 'brake-pad'
  | 'bulb'
  | 'caliper'
  | 'car-cover'
  | 'charger'
  | 'control-arm'
  | 'converter'
  | 'drum'
  | 'floor-mat'
  | 'gasket'
  | 'headlight'
  | 'ignition-coil'
  | 'jack'
  | 'jug'
  | 'muffler'
  | 'oil'
  | 'oil-filter'
  | 'phone-mount'
  | 'radiator'
  | 'rotor'
  | 'scanner'
  | 'seat-cover'
  | 'sensor'
  | 'shock'
  | 'socket-set'
  | 'spark-plug'
  | 'starter'
  | 'tire-care'
  | 'tool'
  | 'tow-hitch'
  | 'water-pump'
  | 'wheel-bearing'
  | 'wiper';

/** A brand's series of one part: a product for each variant and each side. */
export interface PartLine {
  brand: PartBrandId;
  /** The prefix of the part numbers. */
  prefix: string;
  /** `{variant}` and `{side}` are replaced with the product's own. */
  name: string;
  /**
   * The price in dollars, or one per variant. Vehicle-specific parts cost up to a tenth more for some
   * vehicles.
   */
  price: number | Readonly<Record<string, number>>;
  warranty?: string;
  specs?: Record<string, string>;
  /** Same-price variants such as colours, or the fit family's variants that this series has. */
  variants?: readonly string[];
  /** Fits only vehicles with this attribute value, which year, model and engine don't determine. */
  condition?: { attribute: AttributeKey; value: string };
}

export interface PartKind {
  kind: ProductKind;
  /** The lowest category, below those of the menu. */
  partType: string;
  /** The group id of a leaf category. */
  category: string;
  /** The fit family that decides which variant a vehicle takes. Absent for a universal part. */
  fits?: FitFamily;
  /** Electric vehicles don't have it. */
  isForEngines?: true;
  sides?: readonly string[];
  about: string;
  specs?: Record<string, string>;
  /** Pounds. */
  weight: number;
  /** The deposit in dollars, refunded when the old part is returned. */
  coreCharge?: number;
  /** The statutory fee in dollars. */
  fee?: number;
  prop65?: Prop65Value;
  /** Ships from the manufacturer, never through a store. */
  isFactoryDirect?: true;
  isPickupOnly?: true;
  isHazardous?: true;
  /** States where it must not be sold. */
  restrictedIn?: readonly string[];
  lines: readonly PartLine[];
}
