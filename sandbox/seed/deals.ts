/*
 * Defines the shape of a seeded deal and the contents of three deals pages, which the map at the
 * end files under their page tokens. Expiry is stored as hours relative to now, so the data
 * doesn't go stale. The deals differ on purpose in the optional fields they fill, and most get
 * their small print from one shared helper.
 */
import type { DealDetails, DealsRemark, OtherDeal } from '@client/contract/content/deal';
import { DealsPage } from '@client/contract/content/dealEnums';
import { scene } from './content/scene';

/** A deal in the API's format, except for its expiry, which depends on the current date. */
export interface SeededDeal extends Omit<OtherDeal, 'type' | 'expires' | 'expiresTimeZone'> {
  /** A promotion code makes it a coupon. */
  code?: string;
  /** Hours from now. A coupon without it expires in four weeks. */
  endsInHours?: number;
}

/**
 * Both lists are required, so a page without remarks states an empty list, as the loyalty and
 * rebate pages do.
 */
export interface SeededDealsPage {
  deals: SeededDeal[];
  remarks: DealsRemark[];
}

/**
 * Wraps the given sentences between a fixed heading and a fixed link, in the order of the
 * arguments. Two texts give four entries: heading, text, text, link. Without arguments it would
 * still return heading and link, so deals without small print use an empty array instead.
 */
const terms = (...texts: string[]): DealDetails[] => [
  { type: 'heading', text: 'Terms' },
  ...texts.map((text): DealDetails => ({ type: 'text', text })),
  { type: 'link', text: 'Detailed Terms and Conditions', url: '/o/terms-purchase' },
];

/**
 * Covers coupons with and without picture, links, details or an expiry of their own. Deals 16641
 * and 16503 have a code but no endsInHours, so the four-week default applies. 24 * 200 is 4,800
 * hours, or 200 days. Deal 16010 has no code and therefore isn't a coupon.
 */
const coupons: SeededDealsPage = {
  deals: [
    {
      id: '16641',
      heading: 'Save',
      subheading: '15%',
      title: 'Online only: 15% off your order',
      text: 'Up to $25 off',
      code: 'SAVES15',
      details: terms('Good for everything that no other promotion leaves out.', 'Online orders only.'),
      links: [{ text: 'SHOP NOW', url: '/o/shop-all' }],
    },
    {
      id: '16702',
      heading: 'Save',
      subheading: '20%',
      imageUrl: scene('brakes'),
      title: '20% off brake parts, today only',
      text: 'Pads, rotors, drums and calipers',
      code: 'STOP20',
      limitedTimeOffer: true,
      endsInHours: 27,
      details: terms('Ends when the countdown does.'),
      links: [
        { text: 'Pads', url: '/c3/brake-pads-shoes/15694' },
        { text: 'Rotors', url: '/c3/brake-rotors/16463' },
      ],
    },
    {
      id: '16503',
      subheading: 'Up to $50',
      highlight: 'Buy more, save more',
      title: '10, 20 or 25% off',
      text: 'From $50, $100 or $200',
      code: 'ORVSAVES25',
      details: [],
    },
    // The cart refuses its code.
    {
      id: '9987',
      title: '30% off next spring',
      text: 'Not valid yet',
      code: 'SPRING30',
      endsInHours: 24 * 200,
      details: [{ type: 'text', text: 'Come back in spring.' }],
    },
    {
      id: '16010',
      heading: 'Free',
      imageUrl: scene('battery'),
      title: 'Battery installation',
      text: 'On most cars, while you wait',
      details: terms('With any battery from us.'),
      links: [
        { text: 'Batteries', url: '/c3/car-batteries/15597' },
        { text: 'Which is mine?', url: '/s/battery-finder' },
        { text: 'Find a store', url: '/web/StoreLocatorView' },
      ],
    },
  ],
  remarks: [
    { title: 'One code for each order', text: 'Unless a coupon says that it goes with others.' },
    { text: 'Prices in stores may differ.' },
  ],
};

/**
 * No deal here has a code, so none is a coupon. The first ends in 24 * 12 = 288 hours, or twelve
 * days; the second states no end.
 */
const loyaltyOffers: SeededDealsPage = {
  deals: [
    {
      id: '7102',
      heading: '2x',
      subheading: 'points',
      imageUrl: scene('oil'),
      title: 'Double points on motor oil',
      highlight: 'Members only',
      endsInHours: 24 * 12,
      details: terms('The points arrive with the order.'),
      links: [{ text: 'SHOP OIL', url: '/c4/engine-oil/13203' }],
    },
    {
      id: '7101',
      heading: '250',
      subheading: 'bonus points',
      title: 'With any set of wiper blades',
      details: [],
      links: [{ text: 'SHOP WIPERS', url: '/c3/windshield-wiper-blades/15566' }],
    },
  ],
  remarks: [],
};

/**
 * One running and one expired deal. The first ends in 960 hours, or 40 days, and links to a full
 * address outside the shop. The second has a negative endsInHours, which puts its expiry five
 * hours into the past.
 */
const rebates: SeededDealsPage = {
  deals: [
    {
      id: '512',
      heading: 'Get back',
      subheading: '$10',
      highlight: 'Mail in only',
      imageUrl: scene('oil'),
      title: 'With two jugs of Osterby motor oil',
      text: 'On a prepaid card',
      endsInHours: 24 * 40,
      details: terms('One for each household.'),
      links: [{ text: 'REBATE FORM', url: 'https://rebates.example/osterby' }],
    },
    {
      id: '509',
      title: 'Win a weekend at the track',
      text: 'No purchase necessary',
      // It has expired, so neither countdown nor highlight shows.
      limitedTimeOffer: true,
      highlight: 'Sweepstakes',
      endsInHours: -5,
      details: [],
    },
  ],
  remarks: [],
};

/** Deals pages by token. Any other page exists, but is empty. */
export const dealsPages: Readonly<Record<string, SeededDealsPage>> = {
  [DealsPage.CouponsAndDeals]: coupons,
  [DealsPage.Velmora]: loyaltyOffers,
  [DealsPage.RebatesSweepstakes]: rebates,
};
