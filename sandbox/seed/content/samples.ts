/*
 * Holds one content part per kind under a short name and derives from that record the parts of a
 * set of demonstration pages. The record is evaluated once when the module loads, with picture
 * addresses already turned into strings by scene or absoluteScene. The page map is then computed
 * from its keys and values: an index that links to the samples, a page for each one, a page with
 * all of them and a page that ends in a part the app can't render. A new entry in the record thus
 * reaches all but the last without further edits.
 */
import { websiteUrl } from '../../addresses';
import type { ContentPart } from './ContentPart';
import { scene } from './scene';

/**
 * A path without a host, shared by several samples as the target of a tap or link. Even the kinds
 * whose pictures need a full address take their action as such a path: the image card pairs
 * absoluteScene('brakes') with this bare value. It is independent of the drawing of the same name.
 * Changing this constant moves the links and leaves the pictures alone, while another drawing
 * means editing the string 'brakes' that goes to scene and absoluteScene.
 */
const brakes = '/c1/brakes/15680';
/**
 * Used for a tile, the single image, a card and the rows of the comparison table. The table's map
 * callback puts this same path on each row, so the three rows differ in name and miles but share
 * link and picture. For example, { name: 'Blend', miles: '5,000' } becomes the heading 'Blend',
 * the subheading '5,000 miles' and a text cell with the same words. That cell sits under 'life',
 * the key that the table's keys list declares, so rename it in both places.
 */
const oil = '/c4/engine-oil/13203';
/**
 * A full address on a public video site, shared by the two kinds that take a videos list: the
 * video panel and the cards with videos. The plain video sample has another form: it sets source
 * to 'url', points data at an .m3u8 playlist below websiteUrl and brings its own thumbnail.
 * Entries in a videos list carry just url, heading and text, so one form can't simply be pasted
 * into the other.
 */
const film = 'https://www.youtube.com/watch?v=aqz-KE-bpKQ';

/** The four oldest kinds have no base address inside a combination, so their pictures need a full one. */
const absoluteScene = (name: string) => websiteUrl + scene(name);

/**
 * One sample of each kind that the app renders, by the last part of its page's address: "/o/samples/tiles".
 */
export const samples: Record<string, ContentPart> = {
  'image-card': {
    type: 'image',
    parameters: {
      image: absoluteScene('brakes'),
      action: brakes,
      header: 'Stop on time',
      subHeader: 'Pads, rotors and fluid',
    },
  },
  tiles: {
    type: 'tiles',
    parameters: {
      header: 'Shop by job',
      secondaryLabel: { text: 'All categories', action: '/o/shop-all' },
      tiles: [
        { image: absoluteScene('oil'), label: 'Oil change', action: oil },
        { image: absoluteScene('brakes'), label: 'Brakes', action: brakes },
        { image: absoluteScene('battery'), label: 'Battery', action: '/s/battery-finder' },
        { image: absoluteScene('wipers'), label: 'Wipers', action: '/o/wiper-blades' },
      ],
    },
  },
  list: {
    type: 'list',
    parameters: {
      header: 'Good to know',
      list: [
        { label: 'Returns', action: '/o/returns' },
        { label: 'Warranties', action: '/o/warranties' },
        { label: 'Advice', action: '/r/search' },
      ],
    },
  },
  video: {
    type: 'video',
    parameters: {
      source: 'url',
      data: `${websiteUrl}/videos/winter.m3u8`,
      thumbnailUrl: absoluteScene('winter'),
      header: 'Ready for winter?',
      subHeader: 'Five minutes that save a morning',
    },
  },
  'read-more': {
    type: 'TextWithReadMoreLeftAndImageRight',
    parameters: {
      text: 'Brakes that squeal ask for attention. Listen, look and feel.\n\nBelow three millimetres it is time for [new pads](/c3/brake-pads-shoes/15694). Change both sides of an axle together, and look at the rotors while the wheel is off.',
      image: { imageUrl: scene('brakes'), description: 'Brakes', link: brakes },
    },
  },
  'markdown-text': {
    type: 'MarkdownText',
    parameters: {
      text: '  ## Markdown\n\nWith **bold** and *slanted* words, a [link](/o/help) and a [phone number](tel:18005550142).\n\n- One\n  - One and a half\n- Two',
      centered: true,
    },
  },
  'text-with-markdown': {
    type: 'TextWithMarkdown',
    parameters: {
      heading: 'Questions',
      subHeading: 'and answers',
      content: [
        {
          titleBold: 'How often',
          titleThin: 'do I change oil?',
          markdownText: 'Every 5,000 to 7,500 miles.',
        },
        {
          titleBold: 'Which one',
          titleThin: 'do I need?',
          markdownText: 'Your *manual* knows, and so do we.',
        },
      ],
    },
  },
  banner: {
    type: 'Banner',
    parameters: {
      content: {
        title: 'Save 15 %',
        secondaryTitle: 'with the code',
        emphasisTitle: 'SAVES15',
        link: '/o/orvane-auto-parts-coupons-and-deals',
      },
    },
  },
  'hero-banner': {
    type: 'HeroBannerLargeImageLeft',
    parameters: {
      content: {
        imageUrl: scene('truck'),
        boldText: 'Built for work',
        subText: 'Accessories for **trucks** of every size',
        link: '/o/truck-accessories',
        cardWithButton: true,
      },
    },
  },
  'image-and-text': {
    type: 'LeftImageRightTextNoBorder',
    parameters: {
      cardContent: {
        imageUrl: scene('tools'),
        boldText: 'Borrow it',
        subText: 'More than 80 tools that you need only once',
        buttonText: 'How it works',
        link: '/o/loaner-tools',
      },
    },
  },
  image: {
    type: 'Image',
    parameters: { image: { imageUrl: scene('oil'), description: 'Motor oil', link: oil } },
  },
  'cards-with-images': {
    type: 'CardsWithTextAndImage',
    parameters: {
      content: {
        titleBold: 'Popular',
        titleThin: 'categories',
        noOfCardsPerRow: 3,
        data: [
          {
            headingText: 'Engine Oil',
            bodyText: 'From *0W-16* to *20W-50*',
            imageUrl: scene('oil'),
            link: oil,
          },
          { headingText: 'Brakes', imageUrl: scene('brakes'), link: brakes },
          { headingText: 'Not for sale', bodyText: 'A card without link' },
        ],
      },
    },
  },
  'image-and-button': {
    type: 'ExtendedImageLeftTextRight',
    parameters: {
      content: {
        imageUrl: scene('battery'),
        boldText: 'Which battery is mine?',
        subText: 'Answer five questions, and you know.',
        buttonText: 'Find it',
        link: '/s/battery-finder',
      },
    },
  },
  'comparison-table': {
    type: 'ComparisonTable',
    parameters: {
      titleBold: 'Compare',
      titleThin: 'motor oils',
      content: {
        keys: [{ key: 'life', title: 'Good for' }],
        values: [
          { name: 'Conventional', miles: '3,000' },
          { name: 'Blend', miles: '5,000' },
          { name: 'Full synthetic', miles: '10,000' },
        ].map(({ name, miles }) => ({
          imageUrl: scene('oil'),
          heading: name,
          subHeading: `${miles} miles`,
          data: { life: [{ type: 'text', data: `${miles} miles` }] },
          link: oil,
        })),
      },
    },
  },
  'filled-box': {
    type: 'FilledBoxWithIcon',
    parameters: {
      content: {
        data: [
          { iconLink: scene('store'), alt: 'Store', title: 'Pick up', text: 'Ready in 30 minutes' },
          { iconLink: scene('truck'), alt: 'Truck', title: 'Or let it come', text: 'Free from $35' },
        ],
      },
    },
  },
  'video-panel': {
    type: 'VideoPanel',
    parameters: {
      titleBold: 'Watch',
      titleThin: 'and learn',
      content: { videos: [{ url: film, heading: 'Jump starts', text: 'Red first, black last.' }] },
    },
  },
  'three-cards': {
    type: 'ThreeCardsWithImagesAndText',
    parameters: {
      content: {
        titleBold: 'Three',
        titleThin: 'ways to pay less',
        buttonText: 'All offers',
        url: '/o/orvane-auto-parts-coupons-and-deals',
        cards: [
          { heading: 'Join Velmora', link: '/o/velmora-loyalty', picture: 'card' },
          { heading: 'Claim a rebate', link: '/o/rebates-sweepstakes', picture: 'store' },
          { heading: 'Borrow tools', link: '/o/loaner-tools', picture: 'tools' },
        ].map(({ heading, link, picture }) => ({
          imageUrl: scene(picture),
          altText: heading,
          heading,
          buttonText: 'Tell me more',
          cardButtonUrl: link,
          list: [
            { icon: scene(picture), heading: 'It is free', text: 'And stays so' },
            { icon: '', heading: 'It is easy', text: '' },
          ],
        })),
      },
    },
  },
  'medium-tiles': {
    type: 'MediumTiles',
    parameters: {
      content: {
        titleBold: 'Season',
        titleThin: 'checks',
        cards: [
          {
            imageUrl: scene('winter'),
            alt: 'Winter',
            headingText: 'Winter',
            link: '/r/advice/get-your-car-ready-for-winter',
          },
          {
            imageUrl: scene('climate'),
            alt: 'Summer',
            headingText: 'Summer',
            link: '/o/car-air-conditioning-recharge',
          },
        ],
      },
    },
  },
  'offset-tiles': {
    type: 'FourOffsetTiles',
    parameters: {
      titleBold: 'At',
      titleThin: 'your store',
      content: [
        { title: 'Battery testing', text: 'Free, while you wait', picture: 'battery' },
        { title: 'Oil recycling', text: 'Bring it in any bottle', picture: 'oil' },
      ].map(({ title, text, picture }) => ({
        alt: title,
        boldText: title,
        subText: text,
        imageUrl: scene(picture),
        buttonText: 'Find a store',
        link: '/web/StoreLocatorView',
      })),
    },
  },
  recommendations: {
    type: 'CertonaHorizontal',
    parameters: { certonaSpot: 'TopVehicleSellers', trackingPageName: 'samples' },
  },
  'centered-card': {
    type: 'ImageTextCenterCard',
    parameters: {
      content: {
        headingText: 'Velmora',
        imageUrl: scene('card'),
        alt: 'Card',
        textArray: ['500 points', 'are worth $5'],
        buttonText: 'Join',
        link: '/web/VelmoraRewards',
      },
    },
  },
  'text-cards': {
    type: 'CardsWithTextOnly',
    parameters: {
      titleBold: 'In',
      titleThin: 'short',
      content: [
        { headingText: 'Returns', bodyText: '90 days, in any store', link: '/o/returns' },
        { headingText: 'Opening hours', bodyText: 'Every day, most stores from 7:30' },
      ],
    },
  },
  'cards-with-videos': {
    type: 'ThreeCardsWithVideos',
    parameters: {
      content: {
        titleBold: 'Do it',
        titleThin: 'yourself',
        noOfCardsPerRow: 3,
        size: 'large',
        buttonText: 'More advice',
        buttonLink: '/r/search',
        data: {
          cards: [
            {
              headingText: 'Change your oil',
              bodyText: 'An hour, five quarts and one filter',
              imageUrl: scene('oil'),
              link: '/r/advice/how-to-change-your-oil',
            },
          ],
          videos: [{ url: film, heading: 'Jump starts', text: 'Red first, black last.' }],
        },
      },
    },
  },
  'join-button': {
    type: 'RavezIzovuvuButton',
    parameters: { content: { signInButtonName: 'Join Velmora' } },
  },
};

/** The app has no renderer for this type, so it rejects the whole page. */
const refused: ContentPart = {
  type: 'SubHero',
  parameters: { content: { subHero: [{ icon: { name: 'wrench' }, title: 'Only on the website' }] } },
};

/**
 * Turns a sample's name into its label in the index: hyphens become spaces, then the first
 * character becomes a capital, so 'read-more' gives 'Read more' and 'all' gives 'All'. The pattern
 * is anchored and has no global flag, which leaves later words in lower case. An empty name has no
 * first character to match and stays empty. The result is for display alone. The address beside it
 * is built from the unchanged name, because the page keys below contain the hyphens.
 */
const title = (name: string) => name.replaceAll('-', ' ').replace(/^./, (letter) => letter.toUpperCase());

/**
 * Parts by page key, which is the address without its leading "/o/": 'tiles' gets the label
 * 'Tiles', the action '/o/samples/tiles' and the key 'samples/tiles'. The names 'all' and
 * 'refused' are reserved. Their keys come after the spread, so a sample with such a name would
 * lose its own page and appear twice in the index. A sample's own page and 'samples/all' hold the
 * same object, so a change to one shows in both. The refused page starts with a valid text to show
 * that one bad part costs the good ones too.
 */
export const sampleParts: Record<string, ContentPart[]> = {
  samples: [
    {
      type: 'list',
      parameters: {
        header: 'Samples',
        list: ['all', ...Object.keys(samples), 'refused'].map((name) => ({
          label: title(name),
          action: `/o/samples/${name}`,
        })),
      },
    },
  ],
  ...Object.fromEntries(Object.entries(samples).map(([name, part]) => [`samples/${name}`, [part]])),
  'samples/all': Object.values(samples),
  'samples/refused': [{ type: 'MarkdownText', parameters: { text: 'Nobody sees this.' } }, refused],
};
