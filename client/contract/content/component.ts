/*
 * Defines the managed content that a web site publishes as a set of Zod schemas told apart by
 * their type. Each kind goes through registerKind, which adds the type literal and the parameters
 * to the common source and registers the result under a name. The kinds are then gathered in
 * basicKinds, from which both the union of basic components and the source-less parts of a
 * combination are built. ComponentSchema joins basic components and combinations and is the entry
 * point for parsing. The order of declarations matters, because each constant is evaluated from
 * those above it. A new kind must also be added to basicKinds, or ComponentSchema refuses it.
 */
import { z } from 'zod';
import { schemas } from '../registry/schemas';

// Units of managed content. Links and images are full URLs, or paths relative to the component's source.

const base = schemas.register(
  'BaseComponent',
  z.object({
    source: z.string().meta({ description: 'The base URL of the web site that published the component' }),
  }),
);

/** Registers a kind of component, identified by its case-sensitive type. The parameters are its content. */
const registerKind = <Type extends string, Parameters extends z.ZodType>(
  name: string,
  type: Type,
  parameters: Parameters,
) => schemas.register(name, base.extend({ type: z.literal(type), parameters }));

/**
 * Used whole by the "Image" kind, and with every field optional by
 * TextWithReadMoreLeftAndImageRight.
 */
const ComponentImageSchema = z.object({
  description: z.string().meta({ description: 'A text describing the image' }),
  imageUrl: z.string(),
  link: z.string(),
});

/**
 * Shared by CardsWithTextAndImage and ThreeCardsWithVideos, so a field made required here tightens
 * both. Only the heading is needed; a card without image or link is valid.
 */
const TextImageCardSchema = z.object({
  headingText: z.string(),
  bodyText: z.string().optional(),
  imageUrl: z.string().optional(),
  link: z.string().optional(),
});

/**
 * Shared by VideoPanel and ThreeCardsWithVideos. The url is a plain string with no provider beside
 * it, unlike the parameters of the "video" kind.
 */
const VideoCardSchema = z.object({ url: z.string(), heading: z.string(), text: z.string() });

/**
 * Content of both HeroBannerTopImageRight and ImageLeftTextRight, which differ in type alone. The
 * bonus label and showPoints are independent options: a label can be present while showPoints is
 * false or missing, so a reader has to look at both.
 */
const HeroBannerContentSchema = z.object({
  imageUrl: z.string(),
  smallImageUrl: z.string().optional().meta({ description: 'The image for small screens' }),
  boldText: z.string(),
  subText: z.string(),
  buttonText: z.string(),
  link: z.string().optional(),
  cardWithButton: z.boolean().optional(),
  velmoraBonusPoints: z.string().optional().meta({ description: 'The label of the bonus points' }),
  showPoints: z.boolean().optional().meta({ description: 'Whether the label of the bonus points shows' }),
  cropImage: z.boolean().optional(),
});

/**
 * Says how the data of a video component is to be read; it is unrelated to the source URL in the
 * base component.
 */
export const VideoSourceSchema = schemas.register('VideoSource', z.enum(['youtube', 'url', 'tvpage']));

/**
 * Here image is itself the path or URL, such as "/battery.jpg". The kind with the capitalised type
 * "Image" holds an object under the same key.
 */
export const ImageComponentSchema = registerKind(
  'ImageComponent',
  'image',
  z.object({
    image: z.string(),
    action: z.string().optional().meta({ description: 'The link of the image' }),
    header: z.string().optional(),
    subHeader: z.string().optional(),
  }),
);

/**
 * The tiles list is required but may be empty. If secondaryLabel is given it needs both text and
 * action, whereas a single tile may lack its label and its action.
 */
export const TilesComponentSchema = registerKind(
  'TilesComponent',
  'tiles',
  z.object({
    header: z.string().optional(),
    secondaryLabel: z
      .object({ text: z.string(), action: z.string() })
      .optional()
      .meta({ description: 'A link beside the heading' }),
    tiles: z.array(
      z.object({ image: z.string(), label: z.string().optional(), action: z.string().optional() }),
    ),
  }),
);

/**
 * Unlike a tile, each entry needs both its label and its action, so an entry without a link fails
 * the whole component.
 */
export const ListComponentSchema = registerKind(
  'ListComponent',
  'list',
  z.object({
    header: z.string().optional(),
    list: z.array(z.object({ label: z.string(), action: z.string() })),
  }),
);

/**
 * Two fields named source meet in this kind: the outer one is the site's base URL, the one in
 * parameters names the video provider. Inside a combination only the outer one is removed, so
 * parameters.source stays required there.
 */
export const VideoComponentSchema = registerKind(
  'VideoComponent',
  'video',
  z.object({
    source: VideoSourceSchema,
    data: z.string().meta({ description: "The video's URL or its id, as the source requires" }),
    thumbnailUrl: z.string().optional(),
    header: z.string().optional(),
    subHeader: z.string().optional(),
  }),
);

/**
 * The header is required here, though it is optional for images, tiles, lists and videos. An empty
 * string passes, a missing header does not.
 */
export const HTMLComponentSchema = registerKind(
  'HTMLComponent',
  'html',
  z.object({ header: z.string(), content: z.string().meta({ description: 'HTML' }) }),
);

/**
 * The type starts with a lower-case letter while the registered name does not; the type is what
 * incoming data must match. One component carries a list of promotions, and an empty list is
 * valid.
 */
export const DailyPromoCodeSchema = registerKind(
  'DailyPromoCode',
  'dailyPromoCode',
  z.object({
    content: z.array(
      z.object({
        name: z.string().meta({ description: 'The headline of the promotion' }),
        details: z.string().meta({ description: 'The label of the link to the details' }),
        code: z.string().meta({ description: 'The promotion code' }),
        action: z.string().optional().meta({ example: '/o/terms-purchase' }),
      }),
    ),
  }),
);

/**
 * Its type differs from that of ImageComponentSchema by the capital letter only. Literals compare
 * exactly, so the two can stand in one union; changing the case of either would make them collide
 * or would refuse existing content.
 */
export const AlternativeImageComponentSchema = registerKind(
  'AlternativeImageComponent',
  'Image',
  z.object({ image: ComponentImageSchema }),
);

/**
 * One block of Markdown with display options. TextWithMarkdown is the kind for a heading followed
 * by several titled blocks. All three options may be missing, and no default is filled in, so the
 * reader must handle undefined.
 */
export const MarkdownTextComponentSchema = registerKind(
  'MarkdownTextComponent',
  'MarkdownText',
  z.object({
    text: z.string().meta({ description: 'Markdown' }),
    openLinksInNewWindow: z.boolean().optional(),
    centered: z.boolean().optional(),
    paragraphRelativeFontSize: z.enum(['small', 'medium', 'large']).optional(),
  }),
);

/**
 * The titles sit beside content, which is the array of tiles itself. MediumTiles places its titles
 * inside content instead, so the two layouts cannot be read by the same code.
 */
export const FourOffsetTilesComponentSchema = registerKind(
  'FourOffsetTilesComponent',
  'FourOffsetTiles',
  z.object({
    titleBold: z.string(),
    titleThin: z.string(),
    content: z.array(
      z.object({
        alt: z.string(),
        buttonText: z.string(),
        imageUrl: z.string(),
        smallImageUrl: z.string().optional().meta({ description: 'The image for small screens' }),
        link: z.string(),
        boldText: z.string(),
        subText: z.string(),
      }),
    ),
  }),
);

/**
 * The list is one level deeper than in FourOffsetTiles: parameters.content.data, not
 * parameters.content.
 */
export const FilledBoxWithIconComponentSchema = registerKind(
  'FilledBoxWithIconComponent',
  'FilledBoxWithIcon',
  z.object({
    content: z.object({
      data: z.array(z.object({ iconLink: z.string(), alt: z.string(), title: z.string(), text: z.string() })),
    }),
  }),
);

/**
 * The image can be missing, and when present each of its fields can be missing too, so even an
 * empty object passes. partial() returns a new schema, which leaves the fields required for the
 * "Image" kind.
 */
export const TextWithReadMoreLeftAndImageRightComponentSchema = registerKind(
  'TextWithReadMoreLeftAndImageRightComponent',
  'TextWithReadMoreLeftAndImageRight',
  z.object({ text: z.string(), image: ComponentImageSchema.partial().optional() }),
);

export const FeaturedBrandsComponentSchema = registerKind(
  'FeaturedBrandsComponent',
  'FeaturedBrands',
  z.object({
    content: z.object({
      displayTitle: z.string(),
      featuredBrands: z.array(z.object({ name: z.string(), url: z.string(), image: z.string() })),
    }),
  }),
);

/**
 * Titles and cards are both inside content. Each card needs all four of its strings, including the
 * alternative text.
 */
export const MediumTilesComponentSchema = registerKind(
  'MediumTilesComponent',
  'MediumTiles',
  z.object({
    content: z.object({
      titleBold: z.string(),
      titleThin: z.string(),
      cards: z.array(
        z.object({ imageUrl: z.string(), link: z.string(), headingText: z.string(), alt: z.string() }),
      ),
    }),
  }),
);

/**
 * The row width is a closed choice: 4 passes and 5 fails. It does not limit the length of data, so
 * a row of 3 can go with seven cards or with none. The size is optional and gets no default.
 */
export const CardsWithTextAndImageComponentSchema = registerKind(
  'CardsWithTextAndImageComponent',
  'CardsWithTextAndImage',
  z.object({
    content: z.object({
      titleBold: z.string(),
      titleThin: z.string(),
      noOfCardsPerRow: z.literal([3, 4, 6]),
      size: z.enum(['normal', 'large']).optional(),
      data: z.array(TextImageCardSchema),
    }),
  }),
);

/**
 * Carries the key of a spot and a page name for tracking, not the recommended items; these have to
 * be obtained separately with the key.
 */
export const CertonaHorizontalComponentSchema = registerKind(
  'CertonaHorizontalComponent',
  'CertonaHorizontal',
  z.object({
    certonaSpot: z.string().meta({ description: 'The key of the recommendation spot to show' }),
    trackingPageName: z.string(),
  }),
);

/**
 * Each of the five strings is required, and there is no separate image for small screens as in
 * LeftImageRightTextNoBorder.
 */
export const ExtendedImageLeftTextRightComponentSchema = registerKind(
  'ExtendedImageLeftTextRightComponent',
  'ExtendedImageLeftTextRight',
  z.object({
    content: z.object({
      imageUrl: z.string(),
      link: z.string(),
      boldText: z.string(),
      buttonText: z.string(),
      subText: z.string(),
    }),
  }),
);

/**
 * The heading belongs to the component, while every block in content brings its own pair of titles
 * with its Markdown.
 */
export const TextWithMarkdownComponentSchema = registerKind(
  'TextWithMarkdownComponent',
  'TextWithMarkdown',
  z.object({
    heading: z.string(),
    subHeading: z.string().optional(),
    content: z.array(z.object({ titleBold: z.string(), titleThin: z.string(), markdownText: z.string() })),
  }),
);

/**
 * The wrapper key is cardContent, not the content used by ExtendedImageLeftTextRight. Data under
 * content fails, since cardContent would be missing.
 */
export const LeftImageRightTextNoBorderComponentSchema = registerKind(
  'LeftImageRightTextNoBorderComponent',
  'LeftImageRightTextNoBorder',
  z.object({
    cardContent: z.object({
      imageUrl: z.string(),
      smallImageUrl: z.string().optional(),
      link: z.string(),
      boldText: z.string(),
      buttonText: z.string(),
      subText: z.string(),
      alt: z.string().optional(),
    }),
  }),
);

/**
 * Only the title is needed, so a banner without a link is valid. RedesignBanner, by contrast,
 * demands a link, an icon and a button.
 */
export const BannerComponentSchema = registerKind(
  'BannerComponent',
  'Banner',
  z.object({
    content: z.object({
      title: z.string(),
      secondaryTitle: z.string().optional(),
      emphasisTitle: z.string().optional(),
      link: z.string().optional(),
    }),
  }),
);

/**
 * Close to HeroBannerContentSchema but separate from it: there is no buttonText, and a videoUrl is
 * possible. Zod objects drop unknown keys, so a buttonText sent here would vanish from the parsed
 * result without an error.
 */
export const HeroBannerLargeImageLeftComponentSchema = registerKind(
  'HeroBannerLargeImageLeftComponent',
  'HeroBannerLargeImageLeft',
  z.object({
    content: z.object({
      imageUrl: z.string(),
      smallImageUrl: z.string().optional(),
      boldText: z.string(),
      subText: z.string(),
      link: z.string().optional(),
      videoUrl: z.string().optional(),
      cardWithButton: z.boolean().optional(),
    }),
  }),
);

/**
 * The text is an array with one string per line, and it must be an array even for a single line.
 * An empty array is accepted.
 */
export const ImageTextCenterCardComponentSchema = registerKind(
  'ImageTextCenterCardComponent',
  'ImageTextCenterCard',
  z.object({
    content: z.object({
      headingText: z.string(),
      imageUrl: z.string(),
      alt: z.string(),
      textArray: z.array(z.string()).meta({ description: 'The lines of text' }),
      buttonText: z.string(),
      link: z.string(),
    }),
  }),
);

/**
 * Here bodyText is required, as there is no image to carry the card; in TextImageCardSchema it is
 * optional. The cards form content directly, with the titles beside it.
 */
export const CardsWithTextOnlyComponentSchema = registerKind(
  'CardsWithTextOnlyComponent',
  'CardsWithTextOnly',
  z.object({
    titleBold: z.string(),
    titleThin: z.string(),
    content: z.array(
      z.object({ headingText: z.string(), bodyText: z.string(), link: z.string().optional() }),
    ),
  }),
);

/**
 * At least one video is required, so an empty list fails and a reader can rely on videos[0]. Both
 * titles may be missing.
 */
export const VideoPanelComponentSchema = registerKind(
  'VideoPanelComponent',
  'VideoPanel',
  z.object({
    titleBold: z.string().optional(),
    titleThin: z.string().optional(),
    content: z.object({ videos: z.array(VideoCardSchema).min(1) }),
  }),
);

/**
 * The keys give the rows and their order, and each item finds its cells under the same key. With a
 * key "warranty" titled "Warranty", an item holds data.warranty as a list such as one cell of type
 * "text" with "2 years". The schema does not compare the two sides: an item lacking "warranty"
 * still parses, so a reader must expect undefined for a key.
 */
export const ComparisonTableComponentSchema = registerKind(
  'ComparisonTableComponent',
  'ComparisonTable',
  z.object({
    titleBold: z.string(),
    titleThin: z.string(),
    content: z.object({
      keys: z
        .array(z.object({ key: z.string(), title: z.string() }))
        .meta({ description: 'The compared attributes, in order' }),
      values: z
        .array(
          z.object({
            imageUrl: z.string(),
            heading: z.string(),
            subHeading: z.string(),
            data: z
              .record(z.string(), z.array(z.object({ type: z.enum(['text', 'url']), data: z.string() })))
              .meta({ description: "The item's cells by attribute key" }),
            link: z.string(),
          }),
        )
        .meta({ description: 'The compared items' }),
    }),
  }),
);

/**
 * The tips are held in content.params and may be an empty list, but the store link and both titles
 * must be there.
 */
export const ZeroResultsPagePleaseDoubleCheckSectionComponentSchema = registerKind(
  'ZeroResultsPagePleaseDoubleCheckSectionComponent',
  'ZeroResultsPagePleaseDoubleCheckSection',
  z.object({
    titleBold: z.string(),
    titleThin: z.string(),
    content: z.object({
      findMyStoreLink: z.string(),
      params: z
        .array(z.object({ text: z.string(), imageLink: z.string() }))
        .meta({ description: 'Tips for a better search, each with its image' }),
    }),
  }),
);

/**
 * There are two levels of buttons: buttonText with url for the whole component, and buttonText
 * with cardButtonUrl for each card. The number of cards is not checked, so three is a matter of
 * the content and not of this schema.
 */
export const ThreeCardsWithImagesAndTextComponentSchema = registerKind(
  'ThreeCardsWithImagesAndTextComponent',
  'ThreeCardsWithImagesAndText',
  z.object({
    content: z.object({
      titleBold: z.string(),
      titleThin: z.string(),
      buttonText: z.string(),
      url: z.string().meta({ description: 'The link of the main button' }),
      cards: z.array(
        z.object({
          imageUrl: z.string(),
          buttonText: z.string(),
          cardButtonUrl: z.string(),
          altText: z.string(),
          heading: z.string(),
          list: z.array(z.object({ icon: z.string(), heading: z.string(), text: z.string() })),
        }),
      ),
    }),
  }),
);

/**
 * The button's look is limited to two values, fewer than the variants of RavezIzovuvuButton. The
 * analytics fields are optional one by one, so a category can arrive without an action or a label.
 */
export const CardsWithTextImageAndLinkComponentSchema = registerKind(
  'CardsWithTextImageAndLinkComponent',
  'CardsWithTextImageAndLink',
  z.object({
    content: z.array(
      z.object({
        imageUrl: z.string(),
        headingText: z.string(),
        bodyText: z.string(),
        button: z.object({ text: z.string(), url: z.string(), type: z.enum(['primary', 'outline']) }),
        eventCategory: z.string().optional().meta({ description: 'For analytics, as the next two' }),
        eventAction: z.string().optional(),
        eventLabel: z.string().optional(),
      }),
    ),
  }),
);

/**
 * A narrower relative of CardsWithTextAndImage: the row width must be 3, and size must be present
 * and "large". The data is an object whose two lists are both required, though either may be
 * empty. The 3 is the width of a row, not a limit on the number of cards.
 */
export const ThreeCardsWithVideosComponentSchema = registerKind(
  'ThreeCardsWithVideosComponent',
  'ThreeCardsWithVideos',
  z.object({
    content: z.object({
      titleBold: z.string(),
      titleThin: z.string(),
      noOfCardsPerRow: z.literal(3),
      size: z.literal('large'),
      buttonText: z.string(),
      buttonLink: z.string(),
      data: z.object({ cards: z.array(TextImageCardSchema), videos: z.array(VideoCardSchema) }),
    }),
  }),
);

/**
 * Every field in content is optional, so an empty content object is valid, but content itself must
 * be present. The variant is a closed list; a value outside it fails the component.
 */
export const RavezIzovuvuButtonComponentSchema = registerKind(
  'RavezIzovuvuButtonComponent',
  'RavezIzovuvuButton',
  z.object({
    content: z.object({
      signInButtonName: z.string().optional(),
      signOutButtonName: z.string().optional(),
      variant: z
        .enum([
          'primary',
          'primaryRedesign',
          'secondary',
          'secondaryRedesign',
          'tertiary',
          'tertiaryRedesign',
          'destructive',
          'destructiveRedesign',
          'intermediary',
          'outline',
          'outlineRedesign',
          'link',
        ])
        .optional(),
    }),
  }),
);

/**
 * The parameters are the array itself, with no wrapping object. Generic code must therefore not
 * assume that parameters has named fields such as content.
 */
export const CustomerHelpComponentSchema = registerKind(
  'CustomerHelpComponent',
  'CustomerHelp',
  z.array(z.object({ icon: z.string(), title: z.string(), text: z.string(), link: z.string() })),
);

/**
 * The tile used for each of the four places of UnderTheHood; no field can be left out.
 */
const UnderTheHoodTileSchema = z.object({
  imageUrl: z.string(),
  boldText: z.string(),
  subText: z.string(),
  link: z.string(),
});

/**
 * Four named places instead of a list, which fixes their number: leaving out fourth fails, and an
 * array of four tiles fails as well.
 */
export const UnderTheHoodComponentSchema = registerKind(
  'UnderTheHoodComponent',
  'UnderTheHood',
  z.object({
    first: UnderTheHoodTileSchema,
    second: UnderTheHoodTileSchema,
    third: UnderTheHoodTileSchema,
    fourth: UnderTheHoodTileSchema,
  }),
);

/**
 * The variant and size are free strings here, not the closed list of RavezIzovuvuButton. The style
 * overrides use a loose object because a plain one would strip every key it does not know and
 * leave an empty object.
 */
export const RedesignBannerComponentSchema = registerKind(
  'RedesignBannerComponent',
  'RedesignBanner',
  z.object({
    content: z.object({
      buttonTitle: z.string(),
      buttonVariant: z.string(),
      buttonSx: z.looseObject({}).optional().meta({ description: 'Style overrides for the button' }),
      buttonSize: z.string(),
      title: z.string(),
      iconName: z.string(),
      iconAlt: z.string(),
      secondaryTitle: z.string().optional(),
      emphasisTitle: z.string().optional(),
      link: z.string(),
    }),
  }),
);

/**
 * Shares its content schema with ImageLeftTextRight; the type alone tells which layout is meant.
 */
export const HeroBannerTopImageRightComponentSchema = registerKind(
  'HeroBannerTopImageRightComponent',
  'HeroBannerTopImageRight',
  z.object({ content: HeroBannerContentSchema }),
);

export const ImageLeftTextRightComponentSchema = registerKind(
  'ImageLeftTextRightComponent',
  'ImageLeftTextRight',
  z.object({ content: HeroBannerContentSchema }),
);

/**
 * The common part of the second and third banners. Each of them adds its link under a name of its
 * own.
 */
const MarketingBannerPartSchema = z.object({
  title: z.string(),
  subTitle: z.string(),
  iconName: z.string(),
  iconSize: z.number().optional(),
  iconColor: z.string().optional(),
});

/**
 * All three banners are required. The first has its own shape built on images, while the other two
 * use icons. Their links are named secondaryLink and tertiaryLink, so code that handles both must
 * choose the key for each.
 */
export const MarketingBannerComponentSchema = registerKind(
  'MarketingBannerComponent',
  'MarketingBanner',
  z.object({
    content: z.object({
      primaryBannerContent: z.object({
        title: z.string(),
        logoImage: z.string(),
        logoImageAlt: z.string(),
        phoneImage: z.string(),
        phoneImageAlt: z.string(),
        iconImage: z.string(),
        iconImageAlt: z.string(),
        primaryLink: z.string(),
      }),
      secondaryBannerContent: MarketingBannerPartSchema.extend({ secondaryLink: z.string() }),
      tertiaryBannerContent: MarketingBannerPartSchema.extend({ tertiaryLink: z.string() }),
    }),
  }),
);

/**
 * The icon's size is a string here, whereas iconSize in MarketingBannerPartSchema is a number;
 * values cannot be moved between the two unchanged. Only the icon's name and the title are needed
 * for an entry.
 */
export const SubHeroComponentSchema = registerKind(
  'SubHeroComponent',
  'SubHero',
  z.object({
    content: z.object({
      containerBgColor: z.string().optional(),
      subHero: z.array(
        z.object({
          icon: z.object({
            name: z.string(),
            size: z.string().optional(),
            color: z.string().optional(),
          }),
          title: z.string(),
          description: z.string().optional(),
          bonusPoints: z.string().optional().meta({ description: 'The label of the bonus points' }),
          backgroundColor: z.string().optional(),
          link: z.string().optional(),
        }),
      ),
    }),
  }),
);

/**
 * The single list of kinds that can stand alone or be part of a combination. The const assertion
 * keeps it a tuple, so each schema's exact type survives for the unions and for WithoutSource.
 * Combination stays out, which is what prevents combinations from nesting. Types must be unique in
 * the list, as Zod refuses a duplicate discriminator value.
 */
const basicKinds = [
  ImageComponentSchema,
  TilesComponentSchema,
  ListComponentSchema,
  VideoComponentSchema,
  HTMLComponentSchema,
  DailyPromoCodeSchema,
  AlternativeImageComponentSchema,
  MarkdownTextComponentSchema,
  FourOffsetTilesComponentSchema,
  FilledBoxWithIconComponentSchema,
  TextWithReadMoreLeftAndImageRightComponentSchema,
  FeaturedBrandsComponentSchema,
  MediumTilesComponentSchema,
  CardsWithTextAndImageComponentSchema,
  CertonaHorizontalComponentSchema,
  ExtendedImageLeftTextRightComponentSchema,
  TextWithMarkdownComponentSchema,
  LeftImageRightTextNoBorderComponentSchema,
  BannerComponentSchema,
  HeroBannerLargeImageLeftComponentSchema,
  ImageTextCenterCardComponentSchema,
  CardsWithTextOnlyComponentSchema,
  VideoPanelComponentSchema,
  ComparisonTableComponentSchema,
  ZeroResultsPagePleaseDoubleCheckSectionComponentSchema,
  ThreeCardsWithImagesAndTextComponentSchema,
  CardsWithTextImageAndLinkComponentSchema,
  ThreeCardsWithVideosComponentSchema,
  RavezIzovuvuButtonComponentSchema,
  CustomerHelpComponentSchema,
  UnderTheHoodComponentSchema,
  RedesignBannerComponentSchema,
  HeroBannerTopImageRightComponentSchema,
  ImageLeftTextRightComponentSchema,
  MarketingBannerComponentSchema,
  SubHeroComponentSchema,
] as const;

/**
 * Looks up the schema by type and then validates against that one only, so errors concern the
 * chosen kind and not the whole list. An unknown type fails.
 */
export const BasicComponentSchema = z.discriminatedUnion('type', basicKinds);

/**
 * The type-level twin of partKinds: it walks the tuple position by position and removes source
 * from each object's shape, keeping the literal type and the parameters. Without it the parts
 * would lose their exact types in the inferred Combination.
 */
type WithoutSource<Kinds extends readonly unknown[]> = {
  [Index in keyof Kinds]: Kinds[Index] extends z.ZodObject<infer Shape>
    ? z.ZodObject<Omit<Shape, 'source'>>
    : never;
};

/**
 * Derives the parts at run time, so a kind added to basicKinds becomes usable in a combination
 * too. The cast to base gives omit one signature to call for all the kinds; at run time the real
 * schema is used and keeps its type and parameters. As map returns an ordinary array type, the
 * second cast restores the tuple and must agree with what omit does.
 */
const partKinds = basicKinds.map((kind) =>
  (kind as typeof base).omit({ source: true }),
) as unknown as WithoutSource<typeof basicKinds>;

/**
 * The parts have no source, so a reader must pass the combination's source down to resolve their
 * relative links. A source sent in a part is dropped as an unknown key, not refused. The list may
 * be empty.
 */
export const CombinationComponentSchema = registerKind(
  'CombinationComponent',
  'Combination',
  z.object({
    espots: z.array(z.discriminatedUnion('type', partKinds)).meta({
      description: "Basic components shown together; the combination's source is theirs",
    }),
    margin: z.number().optional(),
  }),
);

/**
 * The nested union is searched through the types of its members, so "image" leads to the basic
 * kinds and "Combination" to the other option.
 */
export const ComponentSchema = schemas.register(
  'Component',
  z.discriminatedUnion('type', [BasicComponentSchema, CombinationComponentSchema]),
);

/**
 * These types are inferred from the schemas and describe parsed data, so a field is changed in the
 * schema alone and the type follows.
 */
export type VideoSource = z.infer<typeof VideoSourceSchema>;
export type ImageComponent = z.infer<typeof ImageComponentSchema>;
export type TilesComponent = z.infer<typeof TilesComponentSchema>;
export type ListComponent = z.infer<typeof ListComponentSchema>;
export type VideoComponent = z.infer<typeof VideoComponentSchema>;
export type HTMLComponent = z.infer<typeof HTMLComponentSchema>;
export type DailyPromoCode = z.infer<typeof DailyPromoCodeSchema>;
export type AlternativeImageComponent = z.infer<typeof AlternativeImageComponentSchema>;
export type MarkdownTextComponent = z.infer<typeof MarkdownTextComponentSchema>;
export type FourOffsetTilesComponent = z.infer<typeof FourOffsetTilesComponentSchema>;
export type FilledBoxWithIconComponent = z.infer<typeof FilledBoxWithIconComponentSchema>;
export type TextWithReadMoreLeftAndImageRightComponent = z.infer<
  typeof TextWithReadMoreLeftAndImageRightComponentSchema
>;
export type FeaturedBrandsComponent = z.infer<typeof FeaturedBrandsComponentSchema>;
export type MediumTilesComponent = z.infer<typeof MediumTilesComponentSchema>;
export type CardsWithTextAndImageComponent = z.infer<typeof CardsWithTextAndImageComponentSchema>;
export type CertonaHorizontalComponent = z.infer<typeof CertonaHorizontalComponentSchema>;
export type ExtendedImageLeftTextRightComponent = z.infer<typeof ExtendedImageLeftTextRightComponentSchema>;
export type TextWithMarkdownComponent = z.infer<typeof TextWithMarkdownComponentSchema>;
export type LeftImageRightTextNoBorderComponent = z.infer<typeof LeftImageRightTextNoBorderComponentSchema>;
export type BannerComponent = z.infer<typeof BannerComponentSchema>;
export type HeroBannerLargeImageLeftComponent = z.infer<typeof HeroBannerLargeImageLeftComponentSchema>;
export type ImageTextCenterCardComponent = z.infer<typeof ImageTextCenterCardComponentSchema>;
export type CardsWithTextOnlyComponent = z.infer<typeof CardsWithTextOnlyComponentSchema>;
export type VideoPanelComponent = z.infer<typeof VideoPanelComponentSchema>;
export type ComparisonTableComponent = z.infer<typeof ComparisonTableComponentSchema>;
export type ZeroResultsPagePleaseDoubleCheckSectionComponent = z.infer<
  typeof ZeroResultsPagePleaseDoubleCheckSectionComponentSchema
>;
export type ThreeCardsWithImagesAndTextComponent = z.infer<typeof ThreeCardsWithImagesAndTextComponentSchema>;
export type CardsWithTextImageAndLinkComponent = z.infer<typeof CardsWithTextImageAndLinkComponentSchema>;
export type ThreeCardsWithVideosComponent = z.infer<typeof ThreeCardsWithVideosComponentSchema>;
export type RavezIzovuvuButtonComponent = z.infer<typeof RavezIzovuvuButtonComponentSchema>;
export type CustomerHelpComponent = z.infer<typeof CustomerHelpComponentSchema>;
export type UnderTheHoodComponent = z.infer<typeof UnderTheHoodComponentSchema>;
export type RedesignBannerComponent = z.infer<typeof RedesignBannerComponentSchema>;
export type HeroBannerTopImageRightComponent = z.infer<typeof HeroBannerTopImageRightComponentSchema>;
export type ImageLeftTextRightComponent = z.infer<typeof ImageLeftTextRightComponentSchema>;
export type MarketingBannerComponent = z.infer<typeof MarketingBannerComponentSchema>;
export type SubHeroComponent = z.infer<typeof SubHeroComponentSchema>;
/**
 * Checking type narrows the parameters: after a test for "list", parameters.list is available.
 */
export type BasicComponent = z.infer<typeof BasicComponentSchema>;
export type CombinationComponent = z.infer<typeof CombinationComponentSchema>;
/**
 * Covers combinations as well, so an exhaustive switch on type needs a case for "Combination"
 * beside the basic kinds.
 */
export type Component = z.infer<typeof ComponentSchema>;
