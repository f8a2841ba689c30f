import type { FullVehicle, VehicleType } from '@client/contract/vehicles/vehicle';
import { once } from './once';
import { vary } from './vary';
import { carsAToF } from './vehicleLists/carsAToF';
import { carsGToM } from './vehicleLists/carsGToM';
import { carsNToZ } from './vehicleLists/carsNToZ';
import { heavyTrucks } from './vehicleLists/heavyTrucks';
import { motorcycles } from './vehicleLists/motorcycles';

// The lists group models under their make:
//
//   # Honda
//   Accord | FWD | LX, EX
//     1994-1997  2.2 2156 L4 F22B1, 2.7 2675 V6 C27A4
//
// A model is followed by its drives and, if it has several, its trims from base to top. An engine is written
// as litres, cubic centimetres, cylinders, special features and code. "2019-" means until today.

const latestYear = 2026;

interface Model {
  type: string;
  make: string;
  name: string;
  drives: string[];
  /** From the base trim to the top one. A model may have only one. */
  trims: string[];
  generations: { from: number; to: number; engines: string[] }[];
}

export const vehicleTypes: VehicleType[] = [
  { id: '3', name: 'Car' },
  { id: '6', name: 'Motorcycle' },
  { id: '9', name: 'Heavy Truck' },
];

const models = once(() => [
  ...readModels('3', carsAToF + carsGToM + carsNToZ),
  ...readModels('6', motorcycles),
  ...readModels('9', heavyTrucks()),
]);

function readModels(type: string, list: string) {
  const found: Model[] = [];
  let make = '';
  for (const line of list.split('\n').filter(Boolean)) {
    if (line.startsWith('# ')) {
      make = line.slice(2);
    } else if (line.startsWith('  ')) {
      const [, from, dash, to, engines = ''] = /^ +(\d{4})(-?)(\d{4})? +(.*)$/.exec(line) ?? [];
      const lastYear = to ?? (dash ? latestYear : from);
      found.at(-1)?.generations.push({
        from: Number(from),
        to: Number(lastYear),
        engines: engines.split(', ').map(readEngine),
      });
    } else {
      const [name = '', drives = '', trims = 'Base'] = line.split(' | ');
      found.push({ type, make, name, drives: drives.split('/'), trims: trims.split(', '), generations: [] });
    }
  }
  return found;
}

/** Parses an engine: "1.5 1498 L4 TURBO L15B7" becomes "1.5L 1498CC L4 FI TURBO VIN: L15B7". */
function readEngine(text: string) {
  const [litres, cc, cylinders, ...rest] = text.split(' ');
  if (!cc) return text;
  const code = /^(TURBO|SUPERCHARGED|HYBRID|DIESEL|CARB)$/.test(rest.at(-1) ?? '') ? undefined : rest.pop();
  const fuel = rest.includes('DIESEL') || rest.includes('CARB') ? [] : ['FI'];
  return [`${litres}L`, `${cc}CC`, cylinders, ...fuel, ...rest, ...(code ? [`VIN: ${code}`] : [])].join(' ');
}

const vehicles = once(() => {
  const byId = new Map<string, { vehicle: FullVehicle; model: Model }>();
  for (const model of models()) {
    for (const { from, to, engines } of model.generations) {
      for (let year = from; year <= to; year++) {
        for (const engine of engines) {
          const { type, make, name } = model;
          // Derived from the vehicle's own fields, so that an id stays the same when the lists grow.
          const id = String(1e9 + vary([type, year, make, name, engine].join('|'), 3e9));
          byId.set(id, { vehicle: { id, type, year: String(year), make, model: name, engine }, model });
        }
      }
    }
  }
  return byId;
});

export const findVehicle = (id: string): FullVehicle | undefined => vehicles().get(id)?.vehicle;

/** The drives and trims that a vehicle was sold with. */
export const findModel = (vehicleId: string) => vehicles().get(vehicleId)?.model;

/** A partial description of a vehicle. Omitted fields match anything. */
export interface VehicleWords {
  type?: string;
  year?: string;
  make?: string;
  models?: string[];
}

/** Returns the matching vehicles in list order: by make and model, then by year and engine. */
export function vehiclesLike({ type, year, make, models: names }: VehicleWords): FullVehicle[] {
  const isWanted = (vehicle: FullVehicle) =>
    (type === undefined || vehicle.type === type) &&
    (year === undefined || vehicle.year === year) &&
    (make === undefined || vehicle.make === make) &&
    (names === undefined || names.includes(vehicle.model));
  return [...vehicles().values()].map(({ vehicle }) => vehicle).filter(isWanted);
}

/** The first vehicle whose year, make, model and engine begin with the words, such as "2014 Honda Accord 2.4L". */
export function vehicleNamed(words: string): FullVehicle {
  const [year] = words.split(' ');
  const vehicle = vehiclesLike({ year }).find(({ make, model, engine }) =>
    `${year} ${make} ${model} ${engine}`.startsWith(words),
  );
  if (!vehicle) throw new Error(`The seed has no vehicle "${words}".`);
  return vehicle;
}
