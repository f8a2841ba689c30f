/*
 * Describes fluids and care products as data, which `products` expands into one product per
 * variant. A line's variants are the keys of its price object if it has one, otherwise its
 * `variants`, then those of the fit family, and at last a single unnamed one. So the first motor
 * oil line yields five products, and the lines limited to `olderGrades` yield three each. Motor
 * oil is the one entry here with a fit family; the others are universal, and `fitmentFor` returns
 * undefined for a product without a fit. What an entry leaves out, such as a fee or a core charge,
 * gets its default in `createProduct`.
 */
import { Prop65Value } from '@client/contract/commerce/cartEnums';
import type { PartKind } from './partKinds';

/** Newer engines need thinner oil, which is always synthetic. */
const olderGrades = ['5W20', '5W30', '10W30'] as const;

/**
 * Order matters within a universal line, because the part number ends in the variant's position:
 * for `BC50`, the quart becomes `BC501` and the gallon `BC502`. A variant inserted before others
 * renumbers them, and with the part number change the id, the stock, the stars and any entry in
 * `specialProducts`, so add new ones at the end. Motor oil isn't affected, as its code is the
 * grade itself, as in `OFS-0W20`. Prices are cut to whole dollars and get 99 cents: 34.99 becomes
 * 3499 cents, and 34.50 would become the same.
 */
export const oilAndCare: PartKind[] = [
  {
    kind: 'oil',
    partType: 'Motor Oil',
    category: '13203',
    fits: 'oil',
    isForEngines: true,
    about:
      'Keeps your engine clean between changes. Bring the old oil back to any store: we recycle it for free.',
    specs: { Viscosity: '{variant}', Volume: '5 Quart' },
    weight: 9.5,
    lines: [
      {
        brand: 'osterby',
        prefix: 'OFS-',
        name: 'Full Synthetic Motor Oil {variant}, 5 Quart',
        price: 34.99,
        specs: { 'Oil Type': 'Full Synthetic' },
      },
      {
        brand: 'osterby',
        prefix: 'OHM-',
        name: 'High Mileage Full Synthetic Motor Oil {variant}, 5 Quart',
        price: 37.99,
        specs: { 'Oil Type': 'Full Synthetic High Mileage' },
      },
      {
        brand: 'marrowby',
        prefix: 'MFS-',
        name: 'Full Synthetic Motor Oil {variant}, 5 Quart',
        price: 27.99,
        specs: { 'Oil Type': 'Full Synthetic' },
      },
      {
        brand: 'marrowby',
        prefix: 'MSB-',
        name: 'Synthetic Blend Motor Oil {variant}, 5 Quart',
        price: 23.99,
        specs: { 'Oil Type': 'Synthetic Blend' },
        variants: olderGrades,
      },
      {
        brand: 'marrowby',
        prefix: 'MCV-',
        name: 'Conventional Motor Oil {variant}, 5 Quart',
        price: 19.99,
        specs: { 'Oil Type': 'Conventional' },
        variants: olderGrades,
      },
    ],
  },
  {
    kind: 'oil',
    partType: 'Break-In Oil',
    category: '13203',
    about: 'For the first 500 miles of a rebuilt engine.',
    specs: { Viscosity: 'SAE 30', Volume: '1 Quart' },
    weight: 2,
    lines: [{ brand: 'osterby', prefix: 'OBI-', name: 'Break-In Oil SAE 30, 1 Quart', price: 9.99 }],
  },
  {
    kind: 'jug',
    partType: 'Coolant',
    category: '15924',
    about: 'Keeps the engine from freezing and from boiling over. Never open a hot radiator.',
    weight: 9,
    prop65: Prop65Value.REPRODUCTIVE,
    lines: [
      {
        brand: 'brenloch',
        prefix: 'BC50',
        name: 'All Vehicles 50/50 Antifreeze & Coolant, {variant}',
        price: { '1 Quart': 6.99, '1 Gallon': 14.99 },
      },
      {
        brand: 'brenloch',
        prefix: 'BCA',
        name: 'Asian Vehicles Antifreeze & Coolant, {variant}',
        price: 19.99,
        variants: ['Blue, 1 Gallon', 'Red, 1 Gallon'],
      },
      {
        brand: 'haldrix',
        prefix: 'HC50',
        name: 'Long Life 50/50 Antifreeze & Coolant, {variant}',
        price: 11.99,
        variants: ['1 Gallon'],
      },
    ],
  },
  {
    kind: 'bottle',
    partType: 'Transmission Fluid',
    category: '13210',
    about: 'For smooth shifts, and for transmissions that are sealed for life.',
    weight: 2,
    lines: [
      {
        brand: 'osterby',
        prefix: 'OTF',
        name: 'Full Synthetic Automatic Transmission Fluid (ATF), {variant}',
        price: { '1 Quart': 10.99, '1 Gallon': 36.99 },
      },
      {
        brand: 'marrowby',
        prefix: 'MTF',
        name: 'Continuously Variable Transmission Fluid (CVT), {variant}',
        price: 12.99,
        variants: ['1 Quart'],
      },
    ],
  },
  {
    kind: 'bottle',
    partType: 'Brake Fluid',
    category: '13216',
    about: 'Use it from a sealed bottle, for it draws water from the air.',
    weight: 1,
    isHazardous: true,
    lines: [
      {
        brand: 'dovrell',
        prefix: 'DBF',
        name: '{variant} Brake Fluid, 12 Ounce',
        price: { 'DOT 3': 6.99, 'DOT 4': 8.99 },
      },
    ],
  },
  {
    kind: 'bottle',
    partType: 'Additives',
    category: '13222',
    about: 'Pour it in, and drive on.',
    weight: 1,
    isHazardous: true,
    lines: [
      {
        brand: 'marrowby',
        prefix: 'MAD',
        name: '{variant}',
        price: {
          'Fuel Injector Cleaner': 7.99,
          'Fuel Stabilizer': 9.99,
          'Engine Oil Stop Leak': 11.99,
          'Radiator Stop Leak': 8.99,
        },
      },
    ],
  },
  {
    kind: 'jug',
    partType: 'Washer Fluid',
    category: '13228',
    about: 'Takes off bugs and road film without a streak.',
    weight: 8,
    isPickupOnly: true,
    lines: [
      {
        brand: 'quillane',
        prefix: 'QWF',
        name: 'Windshield Washer Fluid, {variant}, 1 Gallon',
        price: { Summer: 3.99, 'All-Season': 3.99, Winter: 4.99 },
      },
    ],
  },
  {
    kind: 'bottle',
    partType: 'Car Wash & Wax',
    category: '14104',
    about: 'For a shine that lasts, on paint of any age.',
    weight: 2,
    lines: [
      {
        brand: 'pellworth',
        prefix: 'PWW',
        name: '{variant}',
        price: {
          'Car Wash Soap, 48 Ounce': 8.99,
          'Wash & Wax, 48 Ounce': 10.99,
          'Ceramic Spray Coating, 16 Ounce': 17.99,
          'Carnauba Paste Wax, 14 Ounce': 14.99,
          'Bug & Tar Remover, 16 Ounce': 6.99,
          'Clay Bar Kit': 19.99,
          'Quick Detailer, 24 Ounce': 8.99,
        },
      },
    ],
  },
  {
    kind: 'tire-care',
    partType: 'Tire & Wheel Care',
    category: '14112',
    about: 'Safe on every finish, and as easy as a wash.',
    weight: 2,
    lines: [
      {
        brand: 'pellworth',
        prefix: 'PTC',
        name: '{variant}',
        price: {
          'Tire Shine Spray, 22 Ounce': 8.99,
          'Wheel Cleaner, 24 Ounce': 7.99,
          'Tire Gel, 16 Ounce': 9.99,
          'Wheel Brush': 5.99,
          'Tire Inflator and Sealer, 18 Ounce': 9.99,
        },
      },
    ],
  },
  {
    kind: 'bottle',
    partType: 'Interior Care',
    category: '14119',
    about: 'Leaves no grease, and smells of nothing at all.',
    weight: 1,
    lines: [
      {
        brand: 'pellworth',
        prefix: 'PIC',
        name: '{variant}',
        price: {
          'Interior Cleaner, 16 Ounce': 6.99,
          'Leather Conditioner, 16 Ounce': 9.99,
          'Glass Cleaner, 19 Ounce': 4.99,
          'Carpet & Upholstery Cleaner, 22 Ounce': 7.99,
        },
      },
    ],
  },
];
