import type { VehicleWithSpec } from '@client/contract/vehicles/vehicle';
import { fullSpecLinkOf } from './specLinks';
import { vehicleNamed } from './vehicles';

/** The registered vehicles. One VIN or plate may match several. */
const register: [vin: string, plate: string, vehicle: string][] = [
  ['1HGCR2F84EA012344', 'NY HWB-5632', '2014 Honda Accord 2.4L'],
  ['4T1BF1FK6FU034821', 'OH JKL-4821', '2015 Toyota Camry 2.5L'],
  ['1FTFW1ET9DFC10312', 'TX BRT-1031', '2013 Ford F-150 3.5L'],
  ['1J4FA49S16P712045', 'CO 712-MTN', '2006 Jeep Wrangler 4.0L'],
  ['JF2SKAEC9KH402617', 'WA BKH-4026', '2019 Subaru Forester 2.5L'],
  ['5YJ3E1EA4KF301977', 'CA 8KFE301', '2019 Tesla Model 3'],
  ['1GCVKREC3EZ215530', 'OH GMT-2155', '2014 Chevrolet Silverado 1500 5.3L'],
  ['1GCVKREC3EZ215530', 'OH GMT-2155', '2014 Chevrolet Silverado 1500 6.2L'],
  // The examples that the app shows below its fields; this plate is known in every state.
  ['1G6CB53P4P4000000', 'AAA-0000', '1993 Cadillac DeVille'],
];

/** The first ten characters of a VIN are enough. */
export const isVin = (text: string) => /^[A-HJ-NPR-Z0-9]{10,17}$/i.test(text);

export const isPlate = (text: string) => /^[A-Z0-9]{2,8}$/i.test(text.replaceAll('-', ''));

export const vehiclesByVin = (text: string) =>
  register.filter(([vin]) => vin.startsWith(text.toUpperCase())).map(([, , vehicle]) => withSpec(vehicle));

export const vehiclesByPlate = (text: string, state: string) =>
  register
    .filter(([, plate]) => [text, `${state} ${text}`].some((sought) => isSamePlate(plate, sought)))
    .map(([, , vehicle]) => withSpec(vehicle));

const isSamePlate = (one: string, other: string) => normalize(one) === normalize(other);
const normalize = (plate: string) => plate.replaceAll('-', '').toUpperCase();

function withSpec(words: string): VehicleWithSpec {
  const vehicle = vehicleNamed(words);
  return { ...vehicle, specLink: fullSpecLinkOf(vehicle.id) };
}
