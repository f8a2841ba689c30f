/*
 * Keeps a table of guided shopping helpers and serves it in two forms: as cards for a list, and as
 * one builder with its steps. Both forms go through cardOf, which takes the table's private fields
 * away and puts picture addresses in their place. The list of cards is wrapped in once and then
 * filtered by category, whereas a single builder is looked up in the table itself, because the
 * cards no longer have the steps.
 */
import type { ProductCardResponse } from '@client/contract/catalog/productCard';
import type { SelfServiceBuilderConfig } from '@client/contract/catalog/selfServiceBuilder';
import { once } from './once';
import { productNumbered } from './products';
import { pictureUrl } from './products/productRecord';

type Steps = Pick<SelfServiceBuilderConfig, 'minSteps' | 'steps'>;

/**
 * The table names a part instead of an image, so builderImage is left out here and cardOf supplies
 * it.
 */
interface Builder extends Omit<ProductCardResponse, 'builderImage'> {
  /** The part whose picture is on the card. */
  pictured: string;
  /** Absent for builders that have screens of their own. */
  guide?: Steps;
}

/**
 * Ends in the filter's colon, so that a step only appends the position, 'Front' or 'Rear'. The
 * path repeats the level, slug and group id that categories.ts derives from its menu, and doesn't
 * follow when a category is renamed there.
 */
const pads = '/c3/brake-pads-shoes/15694?filterValue=Position_uFilter:';
const rotors = '/c3/brake-rotors/16463?filterValue=Position_uFilter:';

/**
 * Ids must be unique, since findBuilder takes the first match. The entries in categories are ids
 * with the leading C, not bare group ids.
 */
const builders: Builder[] = [
  {
    id: 'brakes',
    builderTitle: 'Brake Job Builder',
    builderDescription: 'Pads, rotors and fluid that belong together, in a few taps.',
    pictured: 'DRC1612',
    promoSavings: '20% off',
    promoDescription: 'brake parts with code STOP20',
    type: 'Job',
    categories: ['C15680'],
    guide: {
      minSteps: 2,
      steps: [
        {
          stepTitle: 'Front Brake Pads',
          action: `${pads}Front`,
          multipleSelect: false,
          skippable: true,
          flows: ['front'],
          displayPromoCode: true,
        },
        {
          stepTitle: 'Front Brake Rotors',
          rulesInstructions: 'Always change both rotors of an axle.',
          action: `${rotors}Front`,
          qtyToAdd: 2,
          multipleSelect: false,
          skippable: true,
          flows: ['front'],
        },
        {
          stepTitle: 'Rear Brake Pads',
          action: `${pads}Rear`,
          multipleSelect: false,
          skippable: true,
          flows: ['rear'],
          displayPromoCode: true,
        },
        {
          stepTitle: 'Rear Brake Rotors',
          rulesInstructions: 'Always change both rotors of an axle.',
          action: `${rotors}Rear`,
          qtyToAdd: 2,
          multipleSelect: false,
          skippable: true,
          flows: ['rear'],
        },
        {
          stepTitle: 'Fluid & Tools',
          action: '/web/SearchResults?searchTerm=brake%20fluid',
          multipleSelect: true,
          skippable: true,
          flows: ['front', 'rear'],
        },
      ],
    },
  },
  {
    id: 'oil',
    builderTitle: 'Oil Bundle Builder',
    builderDescription: 'Five quarts and a filter for one price.',
    pictured: 'OFS-5W30',
    type: 'Bundle',
    landingScreen: '/projects/oil-change',
    categories: ['C13203', 'C15341'],
  },
  {
    id: 'battery',
    builderTitle: 'Kelmont Battery Recommender',
    builderDescription: 'Tell us how you drive, and we tell you which battery lasts.',
    pictured: 'KPL-35',
    type: 'Recommender',
    landingScreen: '/s/battery-finder',
    categories: ['C15597'],
  },
  {
    id: 'wash-day',
    builderTitle: 'Wash Day Kit',
    builderDescription: 'Any three things that make it shine.',
    pictured: 'PWW2',
    promoSavings: 'Pick three or more',
    promoDescription: 'and save with code SAVES15',
    type: 'Project',
    categories: ['C14100'],
    guide: {
      minSteps: 1,
      steps: [
        {
          action: '/c1/car-care/14100',
          qtyToAdd: 3,
          multipleSelect: true,
          skippable: false,
        },
      ],
    },
  },
];

/**
 * Taking pictured and guide out by name keeps them off the card; any other field that is added to
 * Builder would be passed on.
 */
const cardOf = ({ pictured, guide, ...card }: Builder): ProductCardResponse => {
  const picture = pictureUrl(productNumbered(pictured));
  return { ...card, builderImage: picture, builderImageSquare: picture };
};

export const builderCards = once(() => builders.map(cardOf));

/** Returns the builder cards for any of the categories. */
export const builderCardsFor = (categoryIds: string[]) =>
  builderCards().filter(({ categories }) => categories?.some((id) => categoryIds.includes(id)));

/** Returns a builder with its steps, or with those of one flow. Undefined when it has none. */
export function findBuilder(id: string, flow?: string): SelfServiceBuilderConfig | undefined {
  const builder = builders.find((one) => one.id === id);
  // Without a flow all steps stay. With 'front' the brake builder keeps three of its five: pads,
  // rotors, and the fluid step that lists both flows. A step without flows drops out as soon as a
  // flow is given.
  const steps = builder?.guide?.steps.filter(({ flows }) => !flow || flows?.includes(flow)) ?? [];
  // Covers an unknown id, a builder without a guide such as 'oil', and a flow that matches no
  // step.
  if (!builder?.guide || steps.length === 0) return undefined;
  const { id: _id, ...card } = cardOf(builder);
  // The minimum can't exceed the steps that are left: a minimum of 2 stays 2 for three steps, but
  // would become 1 for a flow with a single step.
  return { ...card, minSteps: Math.min(builder.guide.minSteps, steps.length), steps };
}
