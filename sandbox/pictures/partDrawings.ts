/*
 * Joins the drawing functions of the parts folder into one lookup table, so that a caller gets
 * from a kind to its picture with a plain index, as drawProduct does with product.kind. The
 * entries are the functions themselves; nothing is drawn until one is called with a Look.
 */
import type { ProductKind } from '../seed/products/partKinds';
import { carCover, floorMat, phoneMount, seatCover, tire, towHitch } from './parts/accessories';
import { brakePad, caliper, drum, rotor } from './parts/brakes';
import { controlArm, converter, muffler, shock, wheelBearing } from './parts/chassis';
import { alternator, battery, charger, starter } from './parts/electric';
import {
  airFilter,
  belt,
  gasket,
  ignitionCoil,
  oilFilter,
  radiator,
  sensor,
  sparkPlug,
  waterPump,
} from './parts/engine';
import { bottle, jug, oil, tireCare } from './parts/fluids';
import type { PartDrawing } from './parts/Look';
import { bulb, headlight, wiper } from './parts/sight';
import {
  article,
  car,
  card,
  coupon,
  emergencyKit,
  gasPump,
  gift,
  motorcycle,
  plug,
  recycling,
  snowflake,
  truck,
  washBucket,
} from './parts/things';
import { jack, scanner, socketSet, tool } from './parts/tools';

/**
 * Typing the table by ProductKind makes the compiler reject a kind without a drawing, which is why
 * drawProduct can call the entry without checking that it exists.
 */
const products: Record<ProductKind, PartDrawing> = {
  'air-filter': airFilter,
  alternator,
  battery,
  belt,
  bottle,
  'brake-pad': brakePad,
  bulb,
  caliper,
  'car-cover': carCover,
  charger,
  'control-arm': controlArm,
  converter,
  drum,
  'floor-mat': floorMat,
  gasket,
  headlight,
  'ignition-coil': ignitionCoil,
  jack,
  jug,
  muffler,
  oil,
  'oil-filter': oilFilter,
  'phone-mount': phoneMount,
  radiator,
  rotor,
  scanner,
  'seat-cover': seatCover,
  sensor,
  shock,
  'socket-set': socketSet,
  'spark-plug': sparkPlug,
  starter,
  'tire-care': tireCare,
  tool,
  'tow-hitch': towHitch,
  'water-pump': waterPump,
  'wheel-bearing': wheelBearing,
  wiper,
};

/** All available drawings. */
export const partDrawings = {
  ...products,
  article,
  car,
  card,
  coupon,
  'emergency-kit': emergencyKit,
  'gas-pump': gasPump,
  gift,
  motorcycle,
  plug,
  recycling,
  snowflake,
  tire,
  truck,
  'wash-bucket': washBucket,
};

/**
 * Derived from the table, so a new entry extends the type without a second edit.
 */
export type Drawn = keyof typeof partDrawings;
