/*
 * Decides what a picture shows from the words in its name. The name is brought into one spelling
 * and tested against an ordered table of patterns, and the first row that matches gives the
 * objects, the product name and the colour. A name that matches no row gets a general subject, so
 * callers need no case for a missing one. The drawing functions in scene.ts take their objects and
 * colours from here.
 */
import type { Drawn } from './partDrawings';

/** What a picture shows: the main object, and those to its left and right when there is room. */
export interface Subject {
  /**
   * The order is middle, left, right, not the order on the picture, and drawScene unpacks it by
   * position. The first entry matters most: it is the one drawn alone when the name isn't itself a
   * key of partDrawings.
   */
  things: [middle: Drawn, left: Drawn, right: Drawn];
  /** Details for the drawing, in the form of a product name. */
  name?: string;
  /**
   * One colour for all the objects of the picture. Without it, scene.ts takes '#c8102e'. With
   * '#ffcc00', drawScene also leaves out the first wall, which is yellow too.
   */
  colour?: string;
}

/**
 * Subjects by keywords in a picture's name. The first match wins, so a keyword that is part of another goes
 * after it.
 */
const subjects: [RegExp, Subject][] = [
  [/loaner|herramientas|tool/, { things: ['socket-set', 'tool', 'jack'], name: 'Tool Set, 84 Piece' }],
  [/\bgas\b|fuel/, { things: ['gas-pump', 'car', 'card'], colour: '#cc1f36' }],
  [/gift|reward|loyalty|velmora/, { things: ['gift', 'coupon', 'card'], colour: '#ffcc00' }],
  [/coupon|deal|offer|rebate|sale/, { things: ['coupon', 'battery', 'oil'], colour: '#ffcc00' }],
  [/card|payment/, { things: ['card', 'coupon', 'gift'], colour: '#1d3f72' }],
  [/recycl/, { things: ['recycling', 'oil', 'battery'] }],
  [/motorcycle|powersport/, { things: ['motorcycle', 'battery', 'oil'], colour: '#c8102e' }],
  [/electric-?vehicle|electrico|\bve\b|\bev\b/, { things: ['plug', 'car', 'air-filter'], colour: '#0b7a75' }],
  [/disaster|emergency/, { things: ['emergency-kit', 'charger', 'jug'], colour: '#e07a1f' }],
  [/winter|snow/, { things: ['snowflake', 'battery', 'wiper'], name: 'Winter Wiper Blade, 22"' }],
  [/climate|air-?con|\bac\b|cooling/, { things: ['snowflake', 'radiator', 'air-filter'] }],
  [/antifreeze|coolant/, { things: ['jug', 'radiator', 'water-pump'], name: 'Long Life 50/50 Antifreeze' }],
  [/charger|jump/, { things: ['charger', 'battery', 'car'], colour: '#0b7a75' }],
  [/bater/, { things: ['battery', 'starter', 'tool'], name: 'Platinum AGM Battery', colour: '#1d3f72' }],
  [/batter/, { things: ['battery', 'charger', 'alternator'], name: 'Gold Battery, Group Size 35' }],
  [/caliper/, { things: ['caliper', 'rotor', 'brake-pad'] }],
  [/rotor/, { things: ['rotor', 'brake-pad', 'caliper'] }],
  [/brake-?pad/, { things: ['brake-pad', 'rotor', 'caliper'], name: 'Ceramic' }],
  [/brake/, { things: ['rotor', 'brake-pad', 'caliper'], name: 'Ceramic, Drilled and Slotted' }],
  [/coil/, { things: ['ignition-coil', 'spark-plug', 'sensor'], colour: '#0b7a75' }],
  [/oil-?filter/, { things: ['oil-filter', 'oil', 'air-filter'], colour: '#e07a1f' }],
  [/cabin|air-?filter/, { things: ['air-filter', 'oil-filter', 'car'], colour: '#e07a1f' }],
  [
    /oil/,
    {
      things: ['oil', 'oil-filter', 'jack'],
      name: 'Full Synthetic Motor Oil 5W-30, 5 Quart',
      colour: '#23305b',
    },
  ],
  [/wiper/, { things: ['wiper', 'jug', 'car'], name: 'All-Weather, 26" Summer', colour: '#10635f' }],
  [/spark/, { things: ['spark-plug', 'ignition-coil', 'sensor'], name: 'Iridium' }],
  [/headlight|bulb|light/, { things: ['headlight', 'bulb', 'car'], name: 'LED, 2 Pack', colour: '#3c7dd9' }],
  [
    /shock|strut|suspension/,
    { things: ['shock', 'control-arm', 'wheel-bearing'], name: 'Strut', colour: '#8c2f39' },
  ],
  [/\bhub|bearing/, { things: ['wheel-bearing', 'rotor', 'control-arm'] }],
  [/control-?arm/, { things: ['control-arm', 'shock', 'wheel-bearing'] }],
  [/starter/, { things: ['starter', 'alternator', 'battery'] }],
  [/alternator/, { things: ['alternator', 'battery', 'belt'] }],
  [/radiator/, { things: ['radiator', 'jug', 'water-pump'], name: 'Coolant, Blue' }],
  [/gasket/, { things: ['gasket', 'tool', 'oil'], colour: '#2f6fb0' }],
  [/scan|code|engine-light/, { things: ['scanner', 'sensor', 'car'], colour: '#3c7dd9' }],
  [/sensor/, { things: ['sensor', 'scanner', 'spark-plug'] }],
  [
    /wash|wax|detail/,
    { things: ['wash-bucket', 'bottle', 'tire-care'], name: 'Wash & Wax', colour: '#3c7dd9' },
  ],
  [/tow|hitch|trailer/, { things: ['tow-hitch', 'truck', 'tool'] }],
  [/tire|wheel/, { things: ['tire', 'tire-care', 'jack'], name: 'Tire Shine' }],
  [/truck/, { things: ['truck', 'floor-mat', 'tow-hitch'], colour: '#23305b' }],
  [/article|advice|how-to/, { things: ['article', 'tool', 'car'] }],
  [/mechanic|technician|repair/, { things: ['car', 'jack', 'tool'], colour: '#2f6fb0' }],
  [
    /interior|clean/,
    { things: ['bottle', 'seat-cover', 'floor-mat'], name: 'Interior Cleaner', colour: '#7a3e9d' },
  ],
  [/shop-?all|categor/, { things: ['tire', 'oil', 'battery'], name: 'Motor Oil 5W-30' }],
];

/**
 * Used for a name without any keyword, such as 'about-us', which therefore shows a car between a
 * tire and oil.
 */
const anything: Subject = { things: ['car', 'tire', 'oil'], name: 'Motor Oil 5W-30', colour: '#cc1f36' };

/** Returns the subject for a picture's name. Every name has one. */
export function subjectOf(name: string): Subject {
  // The patterns are in lower case and know only hyphens. The underscore has to go for \b as well,
  // since it counts as a letter of a word there: in 'GAS_CARD' the word gas would have no end, but
  // 'gas-card' matches the row for gas before the one for cards.
  const words = name.toLowerCase().replaceAll('_', '-');
  // The order of the rows decides between several matches: 'ignition-coil' contains 'oil' but
  // stops at the row for coils, and 'wheel-bearing' finds the bearing before the wheel. The
  // patterns have no g flag, so test() remembers nothing between calls. The subject returned is
  // the table's own object, so changing it would change later pictures.
  return subjects.find(([pattern]) => pattern.test(words))?.[1] ?? anything;
}
