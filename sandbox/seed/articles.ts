/** An advice page of the website. */
export interface Article {
  /** Its address is "/r/advice/<slug>". */
  slug: string;
  /**
   * Plain text without HTML. Other articles repeat it by hand as the text of their links, as the
   * one about oil does with the air filter's title, so a new title has to be changed there too.
   */
  title: string;
  /**
   * One or two plain sentences, also without HTML. Some of them count what the text lists: the
   * winter article promises seven things and its list has seven items, so the two have to change
   * together.
   */
  summary: string;
  /**
   * A plain name, written out in each article. There is no list of authors to refer to, so a
   * changed name has to be changed in each article that carries it.
   */
  author: string;
  /** The drawing above the text, by its name among the pictures. */
  picture: string;
  /** HTML blocks, each a paragraph or a list with a heading. */
  text: string[];
}

/**
 * Needs only the slug, so a caller without the whole article can use it. The slug goes in as it
 * is, without encoding, so it has to consist of characters that a URL allows, like the lower-case
 * letters and hyphens below. 'how-to-change-your-oil' gives '/r/advice/how-to-change-your-oil'.
 * The links inside the texts don't use this function: another path here would leave them pointing
 * at the old one.
 */
export const articlePath = ({ slug }: Pick<Article, 'slug'>) => `/r/advice/${slug}`;

/**
 * Makes a heading and a numbered list as one string, so the whole list is a single entry of an
 * article's text. The browser does the numbering, so the order of the arguments is the order of
 * the steps, and an item can be put in between without renumbering. Heading and items go in
 * unescaped: that lets an item contain a link, but a literal ampersand or angle bracket has to be
 * written as an entity. It has to stand above the articles, which call it while the module loads;
 * below them it would throw a ReferenceError.
 */
const steps = (heading: string, ...items: string[]) =>
  `<h2>${heading}</h2><ol>${items.map((item) => `<li>${item}</li>`).join('')}</ol>`;

/**
 * Articles link to each other by slugs written into their texts: oil to the air filter, brake pads
 * to the check engine light, winter to the battery. The compiler sees only strings, so after
 * renaming a slug, search the texts for the old one. The links to shop categories are written by
 * hand in the same way. Each picture's name holds a keyword from subjects.ts, as 'scenes/brakes'
 * does with 'brake'; for a name without one, subjectOf gives its general subject and no error.
 * Apostrophes in the texts are typographic, so they don't end the single-quoted strings.
 */
export const articles: Article[] = [
  {
    slug: 'how-to-change-your-oil',
    title: 'How to Change Your Oil',
    summary: 'An hour, five quarts and one filter keep an engine young.',
    author: 'Dana Whitlock',
    picture: 'scenes/oil',
    text: [
      'Fresh oil is the cheapest thing that you can do for an engine. Your manual says how much it takes and which <a href="/c4/engine-oil/13203">motor oil</a> it wants.',
      steps(
        'Step by step',
        'Let the engine run for five minutes: warm oil flows better.',
        'Raise the front, and set it down on <a href="/c3/jacks-stands/14720">jack stands</a>. Never trust a jack alone.',
        'Put a pan under the drain plug, open the plug and let everything run out.',
        'Unscrew the old filter. Wet the seal of the <a href="/c3/oil-filters/15341">new one</a> with oil and turn it on by hand.',
        'Close the plug, fill in the oil, and look at the dipstick after a minute.',
      ),
      'Bring us the old oil: every store recycles it for free.',
      'Next: <a href="/r/advice/how-to-replace-an-air-filter">How to Replace an Air Filter</a>.',
    ],
  },
  {
    slug: 'when-to-replace-brake-pads',
    title: 'When to Replace Brake Pads',
    summary: 'Listen, look and feel: worn pads tell you in three ways.',
    author: 'Marcus Oyelaran',
    picture: 'scenes/brakes',
    text: [
      'A pad begins its life 12 mm thick. Below 3 mm it is time for <a href="/c3/brake-pads-shoes/15694">new ones</a>, on both wheels of the axle.',
      '<h2>Listen</h2>A high squeal is the wear indicator. Grinding is metal on metal: stop driving.',
      '<h2>Look</h2>Look through the spokes: the pad sits against the <a href="/c2/brake-drums-rotors/16462">rotor</a>. Less than the width of a pencil is too little.',
      '<h2>Feel</h2>A pedal that shakes points at a warped rotor, one that sinks at the fluid.',
      'Not sure? See <a href="/r/advice/what-the-check-engine-light-means">what the lights in your dashboard mean</a>.',
    ],
  },
  {
    slug: 'how-to-test-a-car-battery',
    title: 'How to Test a Car Battery',
    summary: 'Twelve volts are not enough. Find out before the first cold morning.',
    author: 'Dana Whitlock',
    picture: 'scenes/battery',
    text: [
      'Most batteries live three to five years. The first frost finds the old ones.',
      steps(
        'With a voltmeter',
        'Leave the car for an hour, with everything off.',
        'Red to plus, black to minus. 12.6 V is full, 12.2 V is half, 12.0 V is empty.',
        'Let somebody start the engine. It must not fall below 9.6 V.',
      ),
      'Or come by: we test batteries, starters and alternators for free, and put in your <a href="/c3/car-batteries/15597">new battery</a> if it needs one.',
    ],
  },
  {
    slug: 'how-to-jump-start-a-car',
    title: 'How to Jump-Start a Car',
    summary: 'Four clamps in the right order.',
    author: 'Marcus Oyelaran',
    picture: 'scenes/charger',
    text: [
      'Bring both cars close together. They must not touch. Switch both off.',
      steps(
        'The order matters',
        'Red on the plus of the empty battery.',
        'Red on the plus of the full one.',
        'Black on the minus of the full one.',
        'Black on bare metal of the stranded car, away from its battery.',
        'Start the helper, wait three minutes, start the other. Take the clamps off in reverse.',
      ),
      'Alone? A <a href="/c3/battery-chargers-jump-starters/15604">jump starter</a> fits into the glove box.',
    ],
  },
  {
    slug: 'how-to-replace-wiper-blades',
    title: 'How to Replace Wiper Blades',
    summary: 'Two clicks a blade, and you see the road again.',
    author: 'Priya Lindqvist',
    picture: 'scenes/wipers',
    text: [
      'Streaks, chatter or a torn edge: a <a href="/c3/windshield-wiper-blades/15566">new pair of blades</a> takes two minutes.',
      steps(
        'Step by step',
        'Lift the arm until it stands by itself. Lay a towel on the glass.',
        'Press the tab under the hook and slide the old blade down and out.',
        'Slide the new blade in until it clicks. Lower the arm with your hand.',
      ),
      'Bought in a store? We put them on while you wait.',
    ],
  },
  {
    slug: 'how-to-replace-an-air-filter',
    title: 'How to Replace an Air Filter',
    summary: 'The first job for anybody who has never opened a hood.',
    author: 'Priya Lindqvist',
    picture: 'scenes/air-filter',
    text: [
      'An engine breathes 10,000 gallons of air for each gallon of gas. Give it a clean <a href="/c3/air-filters/15240">air filter</a> every 12,000 miles.',
      steps(
        'Step by step',
        'Find the flat black box with the thick hose. Open its clips.',
        'Lift the old filter out and wipe the box clean.',
        'Lay the new one in, seal up, and close the clips.',
      ),
    ],
  },
  {
    slug: 'what-the-check-engine-light-means',
    title: 'What the Check Engine Light Means',
    summary: 'Steady is a question, blinking is an answer.',
    author: 'Marcus Oyelaran',
    picture: 'scenes/scanner',
    text: [
      'A steady light means: have me looked at. A blinking one means that the engine misfires. Pull over, or you pay for a catalytic converter.',
      '<h2>Read the code</h2>The plug is under the dashboard. A <a href="/c3/diagnostic-tools/14731">code reader</a> tells in a minute what is wrong. Our stores lend you one for free.',
      '<h2>The usual suspects</h2>A loose gas cap, an old <a href="/c3/sensors/15656">oxygen sensor</a>, or worn <a href="/c3/spark-plugs/16071">spark plugs</a>.',
    ],
  },
  {
    slug: 'get-your-car-ready-for-winter',
    title: 'Get Your Car Ready for Winter',
    summary: 'Seven things to look at before the snow does it for you.',
    author: 'Dana Whitlock',
    picture: 'scenes/winter',
    text: [
      steps(
        'The list',
        'The <a href="/r/advice/how-to-test-a-car-battery">battery</a>, first of all.',
        'The <a href="/c3/coolant-antifreeze/15924">coolant</a>: good down to 30 below.',
        'Wipers, and washer fluid that doesn’t freeze.',
        'All lights. The days are short.',
        'The tires: a quarter in the tread must hide the top of Washington’s head.',
        'The brakes.',
        'A blanket, a shovel and a flashlight in the trunk.',
      ),
    ],
  },
];
