/*
 * Builds pages of advice from a table of short entries. Each guide becomes a list of content
 * parts: a large picture with the title, the tips as a markdown list, cards that lead to the
 * categories, and a banner for an article if the guide names one. The table holds group ids and
 * slugs only; names and addresses are looked up while the parts are built, so they follow the
 * category menu. The few fixed phrases around them depend on the guide's language.
 */
import { articlePath } from '../articles';
import { findCategory } from '../categories';
import type { ContentPart } from './ContentPart';
import { scene } from './scene';

/** A page of advice with the parts for the job. */
interface Guide {
  title: string;
  /**
   * A name that is handed to scene, whose result becomes the image address. Several guides may
   * share one, as the two about batteries do.
   */
  picture: string;
  intro: string;
  /**
   * Each tip becomes one item of a markdown list, so links in it work, as in '[Borrow
   * it](/o/loaner-tools)'. Keep a tip on one line: a line break would end up inside the list.
   */
  tips: string[];
  /** The categories to shop in, by group id. */
  categories: string[];
  /** The slug of the article for further reading. */
  article?: string;
  /**
   * English when absent. It chooses only the fixed phrases in words; the title, intro and tips
   * must be written in that language here, and the category names stay as they are in the menu.
   */
  language?: 'en' | 'es';
}

/** By the last part of their address: "wiper-blades" is at "/o/wiper-blades". The home screen leads to them. */
const guides: Record<string, Guide> = {
  'truck-accessories': {
    title: 'Truck Accessories',
    picture: 'truck',
    intro: 'Make it yours, inside and out.',
    tips: ['Measure the bed before you order a cover.', 'Rubber mats are for mud, carpet is for looks.'],
    categories: ['14513', '14305', '14311'],
  },
  'kelmont-batteries': {
    title: 'Kelmont Batteries',
    picture: 'battery',
    intro: 'Power for every start, with up to three years of free replacement.',
    tips: ['We test your old one for free.', 'Start-stop cars need an AGM battery.'],
    categories: ['15597', '15604'],
    article: 'how-to-test-a-car-battery',
  },
  'car-and-truck-brakes': {
    title: 'Car and Truck Brakes',
    picture: 'brakes',
    intro: 'Everything between your foot and the road.',
    tips: ['Always change both sides of an axle.', 'New pads want new or machined rotors.'],
    categories: ['15694', '16462', '15684', '13216'],
    article: 'when-to-replace-brake-pads',
  },
  'baterias-kelmont': {
    title: 'Baterías Kelmont',
    picture: 'battery',
    intro: 'Energía para cada arranque, con hasta tres años de reemplazo gratis.',
    tips: ['Probamos su batería gratis.', 'Los autos con arranque automático necesitan una AGM.'],
    categories: ['15597', '15604'],
    language: 'es',
  },
  'wash-wax': {
    title: 'Wash & Wax',
    picture: 'wash',
    intro: 'Two buckets, one afternoon, and a car to look back at.',
    tips: ['Wash in the shade.', 'Wax twice a year.'],
    categories: ['14104', '14112', '14119'],
  },
  'wiper-blades': {
    title: 'Wiper Blades',
    picture: 'wipers',
    intro: 'See the rain, not the smears.',
    tips: ['Change them every six months.', 'The two sides often differ in length.'],
    categories: ['15566', '13228'],
  },
  headlights: {
    title: 'Headlights',
    picture: 'headlight',
    intro: 'See farther, and be seen.',
    tips: ['Change bulbs in pairs.', "Don't touch the glass with bare fingers."],
    categories: ['15644'],
  },
  'car-air-conditioning-repair': {
    title: 'Car Air Conditioning Repair',
    picture: 'climate',
    intro: 'Warm air from cold vents has four usual causes.',
    tips: ['Look for oily spots: there it leaks.', 'A dirty cabin filter feels like a broken compressor.'],
    categories: ['15244', '16142'],
  },
  'kelmont-tools': {
    title: 'Kelmont Tools',
    picture: 'tools',
    intro: 'Hand tools with a lifetime warranty.',
    tips: ['Begin with a socket set.', 'Need one only once? [Borrow it](/o/loaner-tools).'],
    categories: ['14705', '14706', '14707', '14720'],
  },
  'herramientas-kelmont': {
    title: 'Herramientas Kelmont',
    picture: 'tools',
    intro: 'Herramientas de mano con garantía de por vida.',
    tips: [
      'Empiece con un juego de dados.',
      '¿La necesita solo una vez? [Se la prestamos](/o/loaner-tools).',
    ],
    categories: ['14705', '14706', '14707'],
    language: 'es',
  },
  motorcycle: {
    title: 'Motorcycle',
    picture: 'motorcycle',
    intro: 'Two wheels, twice the care.',
    tips: ['Check the chain every 500 miles.', 'Store it with a full tank and a charged battery.'],
    categories: ['13203', '15604'],
  },
  'trailer-hitch-buyers-guide': {
    title: "Trailer Hitch Buyer's Guide",
    picture: 'towing',
    intro: 'Know the weight, then choose the class.',
    tips: ['Class I pulls 2,000 pounds, class III 8,000.', 'The ball must fit the coupler, not the hitch.'],
    categories: ['14513'],
  },
  'car-air-conditioning-recharge': {
    title: 'Car Air Conditioning Recharge',
    picture: 'climate',
    intro: 'Ten minutes and one can bring the cold back.',
    tips: ['Only the low-pressure port takes the hose.', 'If it is warm again next month, it leaks.'],
    categories: ['15244'],
  },
  'spark-plug-replacement-and-tune-up': {
    title: 'Spark Plug Replacement',
    picture: 'spark-plug',
    intro: 'A tune-up for an even idle and a longer tank.',
    tips: ['Work on a cold engine.', 'Do one cylinder after the other, and no wire gets lost.'],
    categories: ['16071', '16064', '15240'],
  },
  'disaster-preparedness-kit': {
    title: 'Disaster Preparedness Kit',
    picture: 'winter',
    intro: 'What should be in the trunk before you need it.',
    tips: ['A jump starter', 'A flashlight with fresh batteries', 'Water, a blanket and a full tank'],
    categories: ['15604', '14318'],
  },
  'shocks-struts': {
    title: 'Shocks and Struts',
    picture: 'suspension',
    intro: 'If it bounces twice, it is time.',
    tips: ['Push down a corner and let go.', 'Change them in pairs, and have the wheels aligned.'],
    categories: ['15732', '15770'],
  },
  'electric-vehicle': {
    title: 'EV Maintenance',
    picture: 'charger',
    intro: 'No more oil changes, but still some care.',
    tips: ['Brakes rust when they rest: use them.', 'Keep the battery between 20 and 80 %.'],
    categories: ['15244', '14112', '15566'],
  },
  'vehiculos-electricos': {
    title: 'Mantenimiento de un VE',
    picture: 'charger',
    intro: 'Sin cambios de aceite, pero con algo de cuidado.',
    tips: ['Los frenos se oxidan si descansan: úselos.', 'Mantenga la batería entre 20 y 80 %.'],
    categories: ['15244', '14112', '15566'],
    language: 'es',
  },
};

/**
 * Each shop pair is the bold and the thin half of one heading, in that order. A language that is
 * added to Guide needs an entry here too, or the lookup in partsOf no longer compiles.
 */
const words = {
  en: { shop: ['Shop', 'the parts'], article: 'Read how it is done' },
  es: { shop: ['Compre', 'las piezas'], article: 'Lea cómo se hace' },
} as const;

/**
 * A function rather than a constant, so the categories are looked up when it is called and not at
 * import. Each call builds new parts; components.ts calls it inside once.
 */
export const guideParts = (): Record<string, ContentPart[]> =>
  Object.fromEntries(Object.entries(guides).map(([name, guide]) => [name, partsOf(guide)]));

/**
 * The order of the parts is their order in the list that findComponent returns. There are three,
 * or four with an article, so a guide always comes out as a Combination.
 */
function partsOf({ title, picture, intro, tips, categories, article, language = 'en' }: Guide) {
  // Renamed because article is already the guide's slug; articleTitle is the phrase that links to
  // it.
  const { shop, article: articleTitle } = words[language];
  // For 'car-and-truck-brakes' the first card reads 'Brake Pads & Shoes' and leads to
  // /c3/brake-pads-shoes/15694. A group id that isn't in the menu yields an empty list in flatMap,
  // so its card is left out without an error: after removing a category, check the guides that
  // name it.
  const parts: ContentPart[] = [
    {
      type: 'HeroBannerLargeImageLeft',
      parameters: { content: { imageUrl: scene(picture), boldText: title, subText: intro } },
    },
    { type: 'MarkdownText', parameters: { text: tips.map((tip) => `- ${tip}`).join('\n') } },
    {
      type: 'CardsWithTextAndImage',
      parameters: {
        content: {
          titleBold: shop[0],
          titleThin: shop[1],
          noOfCardsPerRow: 3,
          data: categories
            .map(findCategory)
            .flatMap((category) => (category ? [{ headingText: category.name, link: category.url }] : [])),
        },
      },
    },
  ];
  // Most guides name no article, and then the list ends with the cards.
  if (article) {
    // Only the slug is passed on, and nothing here checks that it belongs to an article.
    parts.push({
      type: 'Banner',
      parameters: { content: { title: articleTitle, link: articlePath({ slug: article }) } },
    });
  }
  return parts;
}
