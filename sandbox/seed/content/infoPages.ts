/*
 * Holds the help, policy and legal pages as plain text and turns each into a single content part
 * at import. The table keeps a page short, with sections as bare triples, and the conversion at
 * the end gives their strings the names that the part needs. A page's key does double duty: it is
 * the end of the address, and components.ts derives the component id from it. The texts link to
 * each other by the same keys, as '/o/returns' does in 'help'. The compiler doesn't check those
 * links, so search the texts, here and in the other content, before renaming or removing a page.
 */
import type { ContentPart } from './ContentPart';

/** A text page. Its sections are markdown. */
interface InfoPage {
  /**
   * Reaches the finished part under this same name, because the conversion passes on everything
   * but the sections as it is. Renaming the field here would therefore rename it in the content
   * too, and a field added to this interface would turn up there as well.
   */
  heading: string;
  /**
   * Leave it out instead of writing an empty string: the key is then missing from the part too.
   * 'help' yields parameters with just heading and content, while 'returns' also has its line
   * about 90 days.
   */
  subHeading?: string;
  /**
   * All three are strings, so the compiler won't notice when two are swapped. The first two are
   * halves of one title, 'How to' and 'return', and the second may be empty, as in 'Orders'. The
   * text is markdown in a one-line string, so each list item needs its own \n, and two spaces
   * before the dash put an item below the one above: in 'returns', used oil stands under the
   * opened fluids.
   */
  sections: [titleBold: string, titleThin: string, text: string][];
}

/** Help, policies and terms, by the last part of their address: "returns" is at "/o/returns". */
const infoPages: Record<string, InfoPage> = {
  'terms-mobile': {
    heading: 'Mobile Terms and Conditions',
    sections: [
      ['Text', 'messages', 'We text you only if you ask for it. Message and data rates may apply.'],
      ['Stopping', 'them', 'Reply **STOP** to any message, or change it in your profile.'],
    ],
  },
  returns: {
    heading: 'Return Policy',
    subHeading: '90 days, in any store',
    sections: [
      [
        'How to',
        'return',
        '1. Bring the part, in its box, and the receipt or the order number.\n2. Any store takes it back, wherever you bought it.\n3. The money goes back the way it came.',
      ],
      [
        'What we',
        "can't take back",
        '- Parts that were installed\n- Electrical parts out of their seal\n- Fluids that were opened\n  - Used oil is another matter: we recycle it for free',
      ],
      ['Core', 'charges', 'Bring the old part within 45 days, and you get its core charge back.'],
    ],
  },
  help: {
    heading: 'Help',
    sections: [
      [
        'Orders',
        '',
        '- [Shipping](/o/shippinginfo)\n- [In-store pickup](/o/instorepickup)\n- [Same-day delivery](/o/same-day-delivery)\n- [Returns](/o/returns)',
      ],
      [
        'Paying',
        '',
        '- [Payment methods](/o/paymentmethods)\n- [Sales tax](/o/salestax)\n- [Prices](/o/pricingpolicy)',
      ],
      ['Still', 'stuck?', 'Call [1-800-555-0142](tel:18005550142), every day from 7 to 11.'],
      ['Building', 'the app?', 'See [all kinds of content](/o/samples).'],
    ],
  },
  recalls: {
    heading: 'Recall Information',
    sections: [
      [
        'Open',
        'recalls',
        '**Portable jump starters** sold from March to May: stop charging them, and bring them back.',
      ],
      ['Your', 'vehicle', 'Ask your dealer with the VIN at hand. Repairs under a recall cost nothing.'],
    ],
  },
  'privacy-notice': {
    heading: 'Privacy Notice',
    sections: [
      [
        'What we',
        'know',
        'Your orders, your vehicles and your stores: what it takes to find the right part.',
      ],
      ['What we', 'do with it', 'We show you parts that fit. We sell your data to nobody.'],
      [
        'Your',
        'choice',
        'Ask for a copy, or for the end of it all, in *Profile* under *Delete Your Account*.',
      ],
    ],
  },
  pricingpolicy: {
    heading: 'Pricing Policy',
    sections: [
      [
        'Prices',
        'differ',
        'Prices online and in stores may differ. The price in your cart is the one that you pay.',
      ],
      ['Found it', 'for less?', 'Show us the same part in stock nearby, and we match the price.'],
    ],
  },
  'loaner-tools': {
    heading: 'Free Loaner Tools',
    subHeading: 'More than 80 tools that you need only once',
    sections: [
      [
        'How it',
        'works',
        '1. Ask for the tool in [your store](/web/StoreLocatorView).\n2. Leave its price as a deposit.\n3. Bring it back within 48 hours, and get all of it back.',
      ],
      [
        'Most',
        'wanted',
        '- Ball joint press\n- Brake caliper wind-back tool\n- Coil spring compressor\n- Fuel pressure tester',
      ],
    ],
  },
  accessibility_statement: {
    heading: 'Accessibility Statement',
    sections: [
      ['For', 'everybody', 'The app works with screen readers, with large text and without sound.'],
      ['Something', 'in your way?', 'Tell us at [access@orv-shop.example](mailto:access@orv-shop.example).'],
    ],
  },
  termscond: {
    heading: 'Terms and Conditions',
    sections: [
      ['Using', 'the shop', 'Be kind to it. It is a sandbox: nothing that you buy here ever ships.'],
      ['Coupons', 'and promotions', 'See [what they leave out](/o/terms-purchase).'],
    ],
  },
  instorepickup: {
    heading: 'In-Store Pickup',
    subHeading: 'Order now, and have it in 30 minutes',
    sections: [
      ['Bring', 'this', '- The order number\n- A photo ID\n- The old part, if there is a core charge'],
      ['Somebody else', 'comes?', 'Name them in the checkout. We keep the order for seven days.'],
    ],
  },
  'velmora-loyalty': {
    heading: 'Velmora',
    subHeading: 'Parts that pay back',
    sections: [
      [
        'Earn',
        'Velmo Bucks',
        'Every 500 points are worth $5. See the [bonus points](/o/velmora/bonus-points) of this month.',
      ],
      [
        'Three',
        'tiers',
        '- **Club** from the first day\n- **VIP** from $200 a year\n- **Elite** from $500 a year',
      ],
      ['Terms', '', 'Velmo Bucks are good for 90 days and never worth cash.'],
    ],
  },
  'velmora/bonus-points': {
    heading: 'Bonus Points',
    subHeading: 'This month',
    sections: [
      [
        'Double',
        'points',
        'On [brake pads](/c3/brake-pads-shoes/15694) and [motor oil](/c4/engine-oil/13203).',
      ],
    ],
  },
  'terms-purchase': {
    heading: 'Coupons and Promotions',
    sections: [
      [
        'What they',
        'leave out',
        '- Gift cards\n- Core charges, taxes and shipping\n- Products that are marked so',
      ],
      ['One', 'reward', 'An order takes one Velmo Bucks reward, besides any codes.'],
    ],
  },
  salestax: {
    heading: 'Sales Tax Policy',
    sections: [
      [
        'Where',
        'it goes',
        'We ask for the tax of the state that you ship to, or of the store where you pick up.',
      ],
    ],
  },
  paymentmethods: {
    heading: 'Payment Methods',
    sections: [
      [
        'We',
        'take',
        '- Credit and debit cards\n- PayPal\n- Gift cards: [check a balance](/web/GiftCardsBalanceView)',
      ],
    ],
  },
  warranties: {
    heading: 'Warranties',
    sections: [
      ['Limited', 'lifetime', 'If the part fails while you own the car, you get a new one.'],
      ['Batteries', '', 'One, two or three years of free replacement, as it says on the label.'],
    ],
  },
  'contact-us': {
    heading: 'Contact Us',
    sections: [
      ['By', 'phone', '[1-800-555-0142](tel:18005550142), every day from 7 to 11'],
      ['In', 'person', 'Your [nearest store](/web/StoreLocatorView) knows your car best.'],
    ],
  },
  shippinginfo: {
    heading: 'Shipping Information',
    subHeading: 'Free from $35',
    sections: [
      ['Standard', '', 'Three to five working days'],
      ['Expedited', '', 'Two working days'],
      ['Urgent', '', 'The next working day, if you order before noon'],
    ],
  },
  'same-day-delivery': {
    heading: 'Same-Day Delivery',
    sections: [
      [
        'From',
        'store to door',
        'Order until 6, and a driver brings it in three hours. Near most of our stores.',
      ],
      ['Not', 'everything', 'Drivers carry up to 50 pounds, and nothing that burns.'],
    ],
  },
  'gas-rewards': {
    heading: 'Gas Rewards',
    subHeading: 'Save at the pump with every 500 points',
    sections: [['At the', 'pump', 'Enter **427** and your phone number, and fill up to 20 gallons.']],
  },
  'find-my-mechanic': {
    heading: 'Find a Technician',
    sections: [
      [
        'Parts from us,',
        'work from them',
        'Ask in [your store](/web/StoreLocatorView) for a workshop that we know well.',
      ],
    ],
  },
};

/**
 * Each page becomes a list with one part, because components.ts expects lists of parts for all its
 * sources; findComponent then returns that part itself and not a Combination. For 'salestax' the
 * result is one TextWithMarkdown with the heading 'Sales Tax Policy' and a content of one section,
 * titled 'Where' and 'it goes'. The sections keep their order. This runs once at import and needs
 * no lookups, unlike the guides, so the same objects are handed out each time and must not be
 * changed by those who read them.
 */
export const infoPageParts: Record<string, ContentPart[]> = Object.fromEntries(
  Object.entries(infoPages).map(([name, { sections, ...headings }]) => [
    name,
    [
      {
        type: 'TextWithMarkdown',
        parameters: {
          ...headings,
          content: sections.map(([titleBold, titleThin, markdownText]) => ({
            titleBold,
            titleThin,
            markdownText,
          })),
        },
      },
    ],
  ]),
);
