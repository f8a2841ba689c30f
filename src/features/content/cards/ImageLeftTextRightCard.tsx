/*
 * Builds the picture, Markdown body, button and arrow of a card that several content blocks share,
 * each adjusting it through style props. The same content goes into either a plain view or a
 * touchable one, depending on the link and on pressableContainer. Button text affects more than
 * the button: it hides the arrow and changes how the card presents itself to screen readers.
 */
import {
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { asText } from '@/core/texts/asText';
import { resolveUrl } from '@/core/texts/urlUtils';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { ActionButton } from '@/ui/controls/ActionButton';
import { Icon } from '@/ui/controls/Icon';
import { Touchable } from '@/ui/controls/Touchable';
import { RemoteImage } from '@/ui/display/RemoteImage';
import { TurnArrowIcon } from '@/ui/icons/contentIcons';
import { trackContentPress } from '../common/contentEvents';
import { useContentLinks } from '../common/useContentLinks';
import { useResolvedStyles } from '../text/htmlContentStyles';
import { MarkdownContent } from '../text/MarkdownContent';

const turnIconSize = scale(36);
/**
 * The starting point for the body's font; a caller's subtitleTextStyle is combined with it, so it
 * can give just the properties that differ.
 */
const baseSubtitleFontStyle: TextStyle = typography.body;

interface Props {
  baseUrl?: string;
  imageUrl: string;
  boldText?: string;
  /** Markdown. */
  subText?: string;
  /**
   * Without it the card is a plain view, even when pressableContainer is set.
   */
  link?: string;
  /**
   * Empty or missing text means no button at all.
   */
  buttonText?: string;
  /** A press anywhere on the card runs the link. */
  pressableContainer?: boolean;
  /** Shows a turn arrow, unless there is a button. */
  withBottomRightIcon?: boolean;
  resizeMode?: 'cover' | 'contain';
  containerStyle?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
  titleTextStyle?: StyleProp<TextStyle>;
  /**
   * A single style object, not a StyleProp like its neighbours, because it is combined with the
   * base font and handed to the Markdown renderer.
   */
  subtitleTextStyle?: TextStyle;
  imageStyle?: StyleProp<ImageStyle>;
}

/** A picture above a title, a body and a button. The name describes the website, which has room for them side by side. */
export function ImageLeftTextRightCard({
  baseUrl,
  imageUrl,
  boldText,
  subText,
  link,
  buttonText,
  pressableContainer = false,
  withBottomRightIcon = false,
  resizeMode = 'cover',
  containerStyle,
  contentStyle,
  titleTextStyle,
  subtitleTextStyle,
  imageStyle,
}: Props) {
  const { follow } = useContentLinks(baseUrl);
  const subtitleFontStyle = useResolvedStyles(baseSubtitleFontStyle, subtitleTextStyle);
  // The arrow gives way to a button: with the flag set and the text "More" this is false, and with
  // the flag set and no text it is true.
  const hasIcon = !!withBottomRightIcon && !buttonText;
  // The press is reported before the link is followed. Both names are lower-cased, so a change of
  // capitals in the content doesn't split one button into two in the reports. A press on the card
  // outside the button skips this and isn't tracked here.
  const pressButton = () => {
    trackContentPress(asText(boldText).toLowerCase(), asText(buttonText).toLowerCase());
    follow(link);
  };

  // Built once as a fragment, so the pressable and the plain card can't come to differ in what
  // they show. Title, body and button are each left out when empty, and the title is trimmed,
  // since stray spaces would shift its first line.
  const content = (
    <>
      <RemoteImage
        uri={resolveUrl(imageUrl, baseUrl)}
        contentFit={resizeMode}
        style={[styles.image, imageStyle]}
      />
      <View style={[styles.panel, hasIcon && styles.besideIcon, contentStyle]}>
        {!!boldText && <ScaledText style={[typography.title, titleTextStyle]}>{boldText.trim()}</ScaledText>}
        {!!subText && (
          <MarkdownContent markdownText={subText} baseUrl={baseUrl} fontStyle={subtitleFontStyle} />
        )}
        {!!buttonText && (
          <ActionButton fullWidth onPress={pressButton} containerStyle={styles.button}>
            {buttonText}
          </ActionButton>
        )}
      </View>
      {hasIcon && (
        <View style={styles.icon}>
          <Icon Image={TurnArrowIcon} imageSize={turnIconSize} />
        </View>
      )}
    </>
  );
  // Both conditions must hold for a pressable card: a link alone leaves following it to the
  // button, and pressableContainer alone has nowhere to lead.
  if (!link || !pressableContainer) return <View style={[styles.card, containerStyle]}>{content}</View>;
  // Without a button, the card is announced as one link. With a button, the card drops its role
  // and the button is the element to reach; touches elsewhere on the card still follow the link.
  return (
    <Touchable
      // Screen readers could not reach a button inside an accessible card.
      accessible={!buttonText}
      accessibilityRole={buttonText ? undefined : 'link'}
      onPress={() => follow(link)}
      style={[styles.card, containerStyle]}
    >
      {content}
    </Touchable>
  );
}

/**
 * The icon is positioned absolutely and takes no room in the layout, so besideIcon narrows the
 * panel to keep the texts clear of it: on a card 400 wide, the panel gets 340 and 60 stay free.
 * contentStyle is applied after it, so a caller that sets a width there replaces this one.
 */
const styles = StyleSheet.create({
  card: { marginVertical: scale(8), backgroundColor: palette.pure },
  image: { width: '100%', height: scale(168) },
  panel: { padding: scale(12) },
  besideIcon: { width: '85%' },
  button: { marginTop: scale(8), borderRadius: scale(4) },
  icon: { position: 'absolute', right: scale(8), bottom: scale(8) },
});
