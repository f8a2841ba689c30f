/**
 * Heavy trucks. `../vehicles.ts` explains the format. One maker treats every combination of hood, cab and
 * axles as a model, which makes about 400 models.
 */
export const heavyTrucks = () => `
# Freightliner
${[
  ...combine(
    ['Cascadia 113', 'Cascadia 113 Evolution', 'Cascadia 125', 'Cascadia 125 Evolution'],
    sleepers,
    longHaul,
  ),
  ...combine(['Coronado 122', 'Coronado 122 SD', 'Coronado 132'], sleepers, longHaul),
]
  .map((model) => `${model}\n  2013-2016  12.8 12800 L6 DIESEL TURBO DD13, 14.8 14800 L6 DIESEL TURBO DD15`)
  .join('\n')}
${[
  ...combine(['M2 100', 'M2 106', 'M2 106V', 'M2 112'], cabs, ['4x2', '4x4', '6x4', '6x6'], uses),
  ...combine(['108SD', '114SD', '122SD'], cabs, ['4x2', '4x4', '6x4', '6x6', '8x4'], uses),
]
  .map((model) => `${model}\n  2013-2016  6.7 6690 L6 DIESEL TURBO ISB, 8.9 8849 L6 DIESEL TURBO ISL`)
  .join('\n')}

# International
DuraStar 4300
  2008-2018  6.7 6690 L6 DIESEL TURBO ISB, 7.6 7636 L6 DIESEL TURBO MAXXFORCE-DT
LT625
  2018-      12.4 12400 L6 DIESEL TURBO A26, 14.9 14900 L6 DIESEL TURBO X15
ProStar
  2008-2018  12.4 12400 L6 DIESEL TURBO N13, 14.9 14900 L6 DIESEL TURBO ISX15

# Kenworth
T680
  2013-      12.9 12902 L6 DIESEL TURBO MX-13, 14.9 14900 L6 DIESEL TURBO X15
W900
  1986-2025  14.9 14900 L6 DIESEL TURBO

# Mack
Anthem
  2018-      12.8 12800 L6 DIESEL TURBO MP8
Granite
  2002-      10.8 10800 L6 DIESEL TURBO MP7, 12.8 12800 L6 DIESEL TURBO MP8

# Peterbilt
379
  1987-2007  14.6 14600 L6 DIESEL TURBO 3406E
579
  2013-      12.9 12902 L6 DIESEL TURBO MX-13, 14.9 14900 L6 DIESEL TURBO X15
`;

/**
 * `heavyTrucks` reads these constants although they are declared below it. That works because it
 * is a function, called after the module has loaded; a plain template string would be evaluated
 * before they are set and throw. Seven names times six cabs times four axle layouts give 168
 * models.
 */
const sleepers = [
  'Day Cab',
  '48-Inch Mid-Roof',
  '60-Inch Mid-Roof',
  '60-Inch Raised Roof',
  '72-Inch Mid-Roof',
  '72-Inch Raised Roof',
];
/**
 * The last list changes fastest: Cascadia 113 Day Cab 4x2 is followed by its 6x2, 6x4 and 8x4.
 */
const longHaul = ['4x2', '6x2', '6x4', '8x4'];
/**
 * Gives 4 x 4 x 4 x 2 = 128 M2 models and 3 x 4 x 5 x 2 = 120 SD models.
 */
const cabs = ['Day Cab', 'Extended Cab', 'Crew Cab', '48-Inch Sleeper'];
/**
 * These words become part of the model name, which is hashed into the vehicle id, so rewording one
 * changes ids.
 */
const uses = ['Truck', 'Tractor'];

/** Returns every combination of one word from each list. */
const combine = (...lists: string[][]): string[] =>
  lists.reduce((texts, words) => texts.flatMap((text) => words.map((word) => `${text} ${word}`)));
