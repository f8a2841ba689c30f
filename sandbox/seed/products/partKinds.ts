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

/** A maker's series of one part: a product for each variant and each side. */
export interface PartLine {
  brand: PartBrandId;
  /** Begins the part numbers. */
  prefix: string;
  /** `{variant}` and `{side}` stand for those of the product. */
  name: string;
  /** Dollars, or the dollars of each variant. What is made for vehicles costs up to a tenth more for some. */
  price: number | Readonly<Record<string, number>>;
  warranty?: string;
  specs?: Record<string, string>;
  /** Colours and the like that cost the same, or those of the family that this series has. */
  variants?: readonly string[];
  /** Fits only vehicles of which this is true, which their year, model and engine don't tell. */
  condition?: { attribute: AttributeKey; value: string };
}

export interface PartKind {
  kind: ProductKind;
  /** The lowest category, below those of the menu. */
  partType: string;
  /** The group id of a category that has none below it. */
  category: string;
  /** How vehicles choose among the variants. Absent when the part suits any vehicle. */
  fits?: FitFamily;
  /** Electric vehicles don't have it. */
  isForEngines?: true;
  sides?: readonly string[];
  about: string;
  specs?: Record<string, string>;
  /** Pounds. */
  weight: number;
  /** Dollars that come back with the old part. */
  coreCharge?: number;
  /** Dollars that the law adds. */
  fee?: number;
  prop65?: Prop65Value;
  /** Comes from the maker, never through a store. */
  isFactoryDirect?: true;
  isPickupOnly?: true;
  isHazardous?: true;
  /** States where it must not be sold. */
  restrictedIn?: readonly string[];
  lines: readonly PartLine[];
}
