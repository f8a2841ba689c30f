/*
 * Turns a compact, nested menu of group ids and names into full categories with ids, addresses and
 * paths, and finds them by group id. The tree is grown from the menu on first use and kept, and an
 * index over all its levels is built from it on the first lookup. Lookups and the menu for the API
 * therefore work on the same category objects. The menu for the API is a copy without the paths,
 * which refer back to the categories themselves.
 */
import type { CategoryInfo, ProductCategory } from '@client/contract/catalog/category';

/**
 * Holds only what can't be derived; grow adds the id, the address and the path.
 */
interface CategorySeed {
  /**
   * Digits without the leading C. It must be unique in the whole menu, because the index has one
   * entry per group id and a later duplicate would replace the earlier one.
   */
  groupId: string;
  name: string;
  /**
   * Leave it out for a leaf. An empty list would still count as having children, and would change
   * the level in the address.
   */
  categories?: CategorySeed[];
}

/** The category menu. The home screen's links hard-code some of the group ids. */
const menu: CategorySeed[] = [
  {
    groupId: '15580',
    name: 'Starting & Charging',
    categories: [
      { groupId: '15597', name: 'Car Batteries' },
      { groupId: '15587', name: 'Charging Components' },
      { groupId: '15663', name: 'Starters' },
      { groupId: '15604', name: 'Battery Chargers & Jump Starters' },
    ],
  },
  {
    groupId: '15680',
    name: 'Brakes',
    categories: [
      { groupId: '15694', name: 'Brake Pads & Shoes' },
      {
        groupId: '16462',
        name: 'Brake Drums & Rotors',
        categories: [
          { groupId: '16463', name: 'Brake Rotors' },
          { groupId: '16464', name: 'Brake Drums' },
        ],
      },
      { groupId: '15684', name: 'Brake Calipers' },
    ],
  },
  {
    groupId: '15230',
    name: 'Filters',
    categories: [
      { groupId: '15240', name: 'Air Filters' },
      { groupId: '15244', name: 'Cabin Air Filters' },
      { groupId: '15341', name: 'Oil Filters' },
    ],
  },
  {
    groupId: '16060',
    name: 'Ignition & Sensors',
    categories: [
      { groupId: '16071', name: 'Spark Plugs' },
      { groupId: '16064', name: 'Ignition Coil Components' },
      { groupId: '15656', name: 'Sensors' },
    ],
  },
  {
    groupId: '15920',
    name: 'Cooling & Heating',
    categories: [
      { groupId: '15952', name: 'Radiators' },
      { groupId: '15961', name: 'Water Pumps' },
      { groupId: '15924', name: 'Coolant & Antifreeze' },
    ],
  },
  {
    groupId: '15760',
    name: 'Suspension & Steering',
    categories: [
      { groupId: '15732', name: 'Struts & Shock Absorbers' },
      { groupId: '15770', name: 'Control Arms and Components' },
      { groupId: '16414', name: 'Wheel Bearings' },
    ],
  },
  {
    groupId: '16130',
    name: 'Engine',
    categories: [
      { groupId: '16137', name: 'Engine Gaskets' },
      { groupId: '16142', name: 'Belts' },
    ],
  },
  {
    groupId: '13200',
    name: 'Oil, Fluids & Chemicals',
    categories: [
      { groupId: '13203', name: 'Engine Oil' },
      { groupId: '13210', name: 'Transmission Fluid' },
      { groupId: '13216', name: 'Brake Fluid' },
      { groupId: '13222', name: 'Additives' },
      { groupId: '13228', name: 'Washer Fluid' },
    ],
  },
  { groupId: '15566', name: 'Windshield Wiper Blades' },
  { groupId: '15644', name: 'Headlight Bulbs and Assemblies' },
  {
    groupId: '16300',
    name: 'Exhaust',
    categories: [
      { groupId: '16304', name: 'Mufflers' },
      { groupId: '16311', name: 'Catalytic Converters' },
    ],
  },
  {
    groupId: '14100',
    name: 'Car Care',
    categories: [
      { groupId: '14104', name: 'Wash & Wax' },
      { groupId: '14112', name: 'Tire & Wheel Care' },
      { groupId: '14119', name: 'Interior Care' },
    ],
  },
  {
    groupId: '14300',
    name: 'Interior Accessories',
    categories: [
      { groupId: '14305', name: 'Floor Mats' },
      { groupId: '14311', name: 'Seat Covers' },
      { groupId: '14318', name: 'Phone Mounts' },
    ],
  },
  {
    groupId: '14500',
    name: 'Exterior Accessories',
    categories: [
      { groupId: '14506', name: 'Car Covers' },
      { groupId: '14513', name: 'Towing' },
      // Deliberately empty.
      { groupId: '14520', name: 'Snow Plows' },
    ],
  },
  {
    groupId: '14700',
    name: 'Tools & Garage',
    categories: [
      {
        groupId: '14704',
        name: 'Hand Tools',
        categories: [
          { groupId: '14705', name: 'Socket Sets' },
          { groupId: '14706', name: 'Wrenches' },
          { groupId: '14707', name: 'Pliers & Screwdrivers' },
        ],
      },
      { groupId: '14720', name: 'Jacks & Stands' },
      { groupId: '14731', name: 'Diagnostic Tools' },
    ],
  },
];

/**
 * As path ends with the category itself, the object is circular and JSON.stringify would throw on
 * it. Strip path before sending one, as categoryMenu does.
 */
export interface SeedCategory extends CategoryInfo {
  /** The category and all above it, the highest first. */
  path: SeedCategory[];
  /** Absent for a category that holds products itself. */
  categories?: SeedCategory[];
}

/** The last part of a website address: "Brake Pads & Shoes" is "brake-pads-shoes". */
export const toSlug = (name: string) =>
  name
    .toLowerCase()
    .replace(/[^a-z0-9]+/g, '-')
    .replace(/^-|-$/g, '');

function grow({ groupId, name, categories }: CategorySeed, above: SeedCategory[] = []): SeedCategory {
  // A category with children gets its depth, and a leaf gets 3 wherever it stands. 'Brakes' is at
  // /c1/brakes/15680 and 'Brake Drums & Rotors' at /c2/brake-drums-rotors/16462, but 'Windshield
  // Wiper Blades', a leaf at the top, is at /c3/windshield-wiper-blades/15566.
  const level = categories ? above.length + 1 : 3;
  // The path starts out empty because it has to contain this object, which doesn't exist until the
  // literal is done.
  const category: SeedCategory = {
    id: `C${groupId}`,
    groupId,
    name,
    url: `/c${level}/${toSlug(name)}/${groupId}`,
    path: [],
  };
  // Must come before the children are grown, since they take this path as their beginning. 'Brake
  // Rotors' ends up with Brakes, Brake Drums & Rotors, and itself. A new array each time keeps
  // siblings out of each other's paths.
  category.path = [...above, category];
  // Set only when there are children, so a leaf lacks the key altogether.
  if (categories) category.categories = categories.map((below) => grow(below, category.path));
  return category;
}

let tree: SeedCategory[] | undefined;
/**
 * Grows the tree on the first call and returns the same array from then on, so callers must not
 * change it.
 */
const categoryTree = () => (tree ??= menu.map((seed) => grow(seed)));

let byGroupId: Map<string, SeedCategory> | undefined;

/**
 * Expects the bare group id: '15680' finds Brakes, 'C15680' finds nothing.
 */
export function findCategory(groupId: string): SeedCategory | undefined {
  // Lists a category and then everything below it, to any depth, so that inner categories can be
  // found as well as leaves.
  const withAllBelow = (category: SeedCategory): SeedCategory[] => [
    category,
    ...(category.categories ?? []).flatMap(withAllBelow),
  ];
  byGroupId ??= new Map(
    categoryTree()
      .flatMap(withAllBelow)
      .map((category) => [category.groupId, category]),
  );
  return byGroupId.get(groupId);
}

/** Returns the menu in the API's format, where leaf categories have no list of children. */
export const categoryMenu = (categories = categoryTree()): ProductCategory[] =>
  categories.map(({ path, categories: below, ...category }) => ({
    ...category,
    ...(below && { categories: categoryMenu(below) }),
  }));
