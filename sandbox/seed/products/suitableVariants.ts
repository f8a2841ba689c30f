/*
 * Decides by rule which variant of a part family fits a vehicle. Each family has a function from a
 * vehicle to an object whose keys are the variants and whose values are notes, empty where there
 * is nothing to add.
 */
import type { VehicleYMME } from '@client/contract/vehicles/vehicle';
import { pick } from '../vary';
import { type FitFamily, fitFamilies } from './fitFamilies';

/** The variants that fit a vehicle, each with a note where needed. */
type Suitable = Partial<Record<string, string>>;

/**
 * The first row that lists the make wins. names() splits at a comma and a space and compares whole
 * names, ignoring case.
 */
const batteriesByMake: [makes: string, groups: string[]][] = [
  ['Toyota, Lexus, Scion', ['24F', '35']],
  ['Honda, Acura', ['51R']],
  ['Ford, Lincoln, Mercury', ['65', '96R']],
  ['Chevrolet, GMC, Buick, Cadillac, Pontiac, Oldsmobile, Saturn', ['34', '48']],
  ['Chrysler, Dodge, Jeep, Ram, Plymouth', ['34', '94R']],
  ['Audi, BMW, Mercedes-Benz, Porsche, Land Rover, Jaguar', ['49', '94R']],
  ['Volkswagen, Volvo, MINI, Saab, Fiat', ['47', '48']],
];
const otherBatteries = ['24F', '35'];

/**
 * The driver's side comes first. Both sizes must differ, since they become keys of one object.
 */
const wiperPairs = [
  '20 and 19',
  '22 and 20',
  '22 and 18',
  '24 and 18',
  '24 and 16',
  '26 and 17',
  '28 and 21',
];

const europeanMakes = 'Audi, BMW, Mercedes-Benz, MINI, Porsche, Volkswagen';
const names = (makes: string, make: string) => makes.toLowerCase().split(', ').includes(make.toLowerCase());

/** Picks one of the variants. A model keeps it for six years. */
function one({ year, make, model }: VehicleYMME, variants: readonly string[]): Suitable {
  // 2010 to 2015 all give 335, so these model years share a variant.
  const generation = `${make} ${model} ${Math.floor(Number(year) / 6)}`.toLowerCase();
  return { [pick(generation, variants)]: '' };
}

/** Computed by rule, so that every listed vehicle has parts of each family. */
export const suitableVariants: Record<FitFamily, (vehicle: VehicleYMME) => Suitable> = {
  platform: (vehicle) => one(vehicle, fitFamilies.platform),
  battery: (vehicle) =>
    one(vehicle, batteriesByMake.find(([makes]) => names(makes, vehicle.make))?.[1] ?? otherBatteries),
  motorcycleBattery: (vehicle) => one(vehicle, fitFamilies.motorcycleBattery),
  oil: (vehicle) => {
    const year = Number(vehicle.year);
    if (names(europeanMakes, vehicle.make)) return { '5W40': '' };
    if (year >= 2012) return { '0W20': '' };
    return year >= 2003 ? one(vehicle, ['5W20', '5W30']) : { '10W30': '' };
  },
  wiper: (vehicle) => {
    // The only key is the pair. '22 and 18' becomes 22 for the driver and 18 for the passenger; as
    // integer-like keys they are enumerated in ascending order, so rely on the note for the side.
    const [pair = ''] = Object.keys(one(vehicle, wiperPairs));
    const [driver = '', passenger = ''] = pair.split(' and ');
    return { [driver]: 'Driver Side', [passenger]: 'Passenger Side' };
  },
  bulb: (vehicle) => one(vehicle, fitFamilies.bulb),
};
