/*
 * Chooses the messages for a product by testing it against a fixed table. The tests are
 * independent, so a product may get several notices, in the table's order, or none. `noticesOn`
 * drops the test itself and returns only type and text.
 */
import type { ProductSpecificMessages } from '@client/contract/catalog/product';
import type { SeedProduct } from '../products';

interface Notice {
  type: 'info' | 'warning';
  text: string;
  isOn: (product: SeedProduct) => boolean;
}

const notices: Notice[] = [
  {
    type: 'info',
    text: 'We put your new battery in for free, on most vehicles and at most stores.',
    isOn: ({ partType }) => partType === 'Batteries',
  },
  {
    type: 'info',
    text: 'Bring the old part back to any store, and you get the core charge back.',
    isOn: ({ coreCharge }) => coreCharge > 0,
  },
  {
    type: 'warning',
    text: 'Contains acid. Keep it upright, and wear gloves.',
    // Goes by what the pictures show, not by part type as the free installation above does.
    isOn: ({ kind }) => kind === 'battery',
  },
  {
    type: 'info',
    text: 'Mail-in rebate: $10 back for two jugs of Osterby oil.',
    // The part type is needed too, since Osterby's break-in oil gets no rebate.
    isOn: ({ brand, partType }) => brand === 'osterby' && partType === 'Motor Oil',
  },
  {
    type: 'warning',
    text: 'Ships by ground only.',
    isOn: ({ isHazardous }) => isHazardous,
  },
  {
    type: 'warning',
    text: 'Not for sale in California, Colorado, Maine and New York.',
    isOn: ({ restrictedIn }) => restrictedIn.length > 0,
  },
];

export const noticesOn = (product: SeedProduct): ProductSpecificMessages => ({
  buyable: product.isBuyable,
  messages: notices.filter(({ isOn }) => isOn(product)).map(({ type, text }) => ({ type, text })),
});
