/*
 * Draws large cards whose children are a list of points and a button, then an outlined button for
 * the whole block. Pictures and icons are resolved against baseUrl, and the same base goes to the
 * links hook. Each button closes over its own address, so cards don't affect one another.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { asText } from '@/core/texts/asText';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { ActionButton } from '@/ui/controls/ActionButton';
import { CardContent } from '../blocks/CardContent';
import { DividerWithTitle } from '../blocks/DividerWithTitle';
import type { ContentProps } from '../common/ContentProps';
import { renderInOrder } from '../common/renderInOrder';
import { useContentLinks } from '../common/useContentLinks';
import { CardItem } from './CardItem';
import { OutlinedButton } from './OutlinedButton';

/** Cards that each list a few points and have a button, with one more button below them all. */
export const DynamicThreeCardsWithImagesAndText = memo(function DynamicThreeCardsWithImagesAndText({
  baseUrl,
  content,
}: ContentProps<'ThreeCardsWithImagesAndText'>) {
  // One follow function serves the button of each card as well as the block's closing button.
  const { follow } = useContentLinks(baseUrl);
  // CardContent gets no link here, so the way out of a card is its button. Shading goes by index:
  // points 0 and 2 are shaded, 1 and 3 are not, and the count starts again in each card. For an
  // unshaded row the style is false, which React Native ignores in a style array.
  return (
    <View>
      <DividerWithTitle title={content.titleBold} subtitle={content.titleThin} />
      {renderInOrder(content.cards, (card) => (
        <CardContent
          baseUrl={baseUrl}
          size="large"
          imageUrl={card.imageUrl}
          headingText={card.heading}
          headingSectionStyle={styles.headingSection}
          imageContainerStyle={styles.image}
          headingTextStyle={styles.heading}
        >
          {renderInOrder(card.list, ({ icon, heading, text }, index) => (
            <CardItem
              baseUrl={baseUrl}
              icon={icon}
              heading={heading}
              text={text}
              containerStyle={index % 2 === 0 && styles.shadedRow}
            />
          ))}
          <ActionButton onPress={() => follow(card.cardButtonUrl)} containerStyle={styles.cardButton}>
            {asText(card.buttonText)}
          </ActionButton>
        </CardContent>
      ))}
      <OutlinedButton onPress={() => follow(content.url)}>{asText(content.buttonText)}</OutlinedButton>
    </View>
  );
});

/**
 * With flex 1 and 2, picture and heading share the row at about one third to two thirds, and the
 * heading is aligned left to start beside the picture. The shade replaces the plain background
 * that CardItem sets, which works because CardItem applies the passed style last.
 */
const styles = StyleSheet.create({
  headingSection: { flexDirection: 'row', alignItems: 'center' },
  image: { flex: 1, marginRight: scale(8) },
  heading: { flex: 2, textAlign: 'left' },
  shadedRow: { backgroundColor: palette.lightGray },
  cardButton: { alignSelf: 'center', width: scale(220), marginVertical: scale(8) },
});
