import {
  type CSSPropertyNameList,
  type CustomBlockRenderer,
  defaultListStyleSpecs,
  defaultSystemFonts,
  IMGElement,
  type MixedStyleDeclaration,
  type MixedStyleRecord,
  type RenderersProps,
  RenderHTML,
  useIMGElementProps,
} from '@native-html/render';
import { useMemo, useState } from 'react';
import { type LayoutChangeEvent, type TextStyle, View } from 'react-native';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { websiteUrl } from '@/core/texts/urlUtils';
import { FontWeight } from '../base/fontFaces';
import { SectionErrorBoundary } from '../base/SectionErrorBoundary';
import { getImageHeaders } from '../display/getImageHeaders';
import { cleanElement } from './cleanElement';
import { getFaceTagsStyles, htmlFace, htmlFontFamilies, type TagsStyles } from './htmlStyles';

interface Props {
  html: string;
  contentWidth: number;
  /** For relative picture addresses; the website by default. */
  baseUrl?: string;
  /** Already scaled by the user's font size. Keep both styles stable: a new object parses the HTML again. */
  baseStyle?: TextStyle;
  /** Each replaces the default style of its tag. */
  tagsStyles?: TagsStyles;
  /** Receives the link's URL as written, so it may be relative. */
  onLinkPress: (url: string) => void;
}

const DEFAULT_FONT_SIZE = 14;
/** A share of the font size. */
const BULLET_GAP = 0.3;

/**
 * What a `style` attribute may set. Positions and widths meant for a website would stick out over the app's own
 * controls, and font sizes would override the user's; a size of 0 even crashes Android.
 */
const allowedStyles = [
  'color',
  'backgroundColor',
  'fontWeight',
  'fontStyle',
  'textAlign',
  'textDecoration',
  'textDecorationLine',
  'textTransform',
  'whiteSpace',
  'listStyleType',
  'display',
  // The type omits shorthands and web-only names, which the renderer also checks against this list.
] as CSSPropertyNameList;

const domVisitors = { onElement: cleanElement };
const defaultTextProps = { allowFontScaling: false };
const provideEmbeddedHeaders = (_uri: string, tag: string) => (tag === 'img' ? getImageHeaders() : undefined);

/** Without a text, a picture is hidden from screen readers: one that fails would be a nameless image. */
const Picture: CustomBlockRenderer = (props) => {
  const { containerProps, ...picture } = useIMGElementProps(props);
  return <IMGElement {...picture} containerProps={{ ...containerProps, 'aria-hidden': !picture.alt }} />;
};
const renderers = { img: Picture };

/** Bullets without the usual space behind them, which is a text of its own: an iPhone's screen reader would stop at it. */
const { none, disc, circle, square } = defaultListStyleSpecs;
const { counterStyleRenderer } = none;
const bullets = {
  disc: { ...disc, counterStyleRenderer },
  circle: { ...circle, counterStyleRenderer },
  square: { ...square, counterStyleRenderer },
};

/** Renders HTML from outside as native views: nothing in it runs, and unsafe links become plain text. */
export const SafeHtml = (props: Props) => (
  <SectionErrorBoundary name="HTML" resetKey={props.html}>
    <Document {...props} />
  </SectionErrorBoundary>
);

function Document({ html, contentWidth, baseUrl = websiteUrl, baseStyle, tagsStyles, onLinkPress }: Props) {
  const source = useMemo(() => ({ html, baseUrl }), [html, baseUrl]);
  const styleProps = useMemo(() => {
    const emSize = baseStyle?.fontSize ?? DEFAULT_FONT_SIZE;
    const face = baseStyle?.fontFamily ? undefined : htmlFace(baseStyle?.fontWeight ?? FontWeight.Book);
    const base = { fontSize: emSize, ...baseStyle, ...face };
    return {
      emSize,
      baseStyle: base as MixedStyleDeclaration,
      tagsStyles: { ...getFaceTagsStyles(emSize), ...tagsStyles } as MixedStyleRecord,
      // The renderer ignores a font family that isn't listed.
      systemFonts: [...htmlFontFamilies, base.fontFamily ?? '', ...defaultSystemFonts],
    };
  }, [baseStyle, tagsStyles]);

  const followLink = useStableCallback(onLinkPress);
  const { emSize } = styleProps;
  const renderersProps = useMemo<Partial<RenderersProps>>(
    () => ({
      a: { onPress: (_event, _resolved, { href = '' }) => followLink(href.trim()) },
      ul: { markerBoxStyle: { paddingRight: emSize * BULLET_GAP } },
    }),
    [emSize],
  );

  // Text wraps by itself, but pictures are sized by number and would stick out of a narrower box, such as a card.
  const [boxWidth, setBoxWidth] = useState(0);
  const measure = ({ nativeEvent }: LayoutChangeEvent) => setBoxWidth(nativeEvent.layout.width);

  return (
    <View onLayout={/<img/i.test(html) ? measure : undefined}>
      <RenderHTML
        {...styleProps}
        source={source}
        contentWidth={Math.min(contentWidth, boxWidth || contentWidth)}
        renderers={renderers}
        customListStyleSpecs={bullets}
        renderersProps={renderersProps}
        allowedStyles={allowedStyles}
        domVisitors={domVisitors}
        defaultTextProps={defaultTextProps}
        provideEmbeddedHeaders={provideEmbeddedHeaders}
        enableExperimentalMarginCollapsing
        enableExperimentalGhostLinesPrevention
        enableExperimentalBRCollapsing
      />
    </View>
  );
}
