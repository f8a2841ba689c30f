/*
 * Shows picture cards with a heading, one below the other in a centred column, under a titled
 * divider.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { scale } from '@/ui/base/scale';
import { CardContent } from '../blocks/CardContent';
import { DividerWithTitle } from '../blocks/DividerWithTitle';
import type { ContentProps } from '../common/ContentProps';
import { renderInOrder } from '../common/renderInOrder';
import { cardListStyles } from './cardListStyles';

export const DynamicMediumTiles = memo(function DynamicMediumTiles({
  baseUrl,
  content: { titleBold, titleThin, cards },
}: ContentProps<'MediumTiles'>) {
  // The records' link, picture and heading are all that is passed on: there is no body text, size
  // or press tracker, so CardContent falls back to its own handling of those.
  return (
    <View>
      <DividerWithTitle title={titleBold} subtitle={titleThin} />
      <View style={cardListStyles.centeredColumn}>
        {renderInOrder(cards, ({ link, imageUrl, headingText }) => (
          <CardContent
            baseUrl={baseUrl}
            link={link}
            imageUrl={imageUrl}
            headingText={headingText}
            pressableStyle={styles.card}
          />
        ))}
      </View>
    </View>
  );
});

/**
 * Neighbouring cards are separated by the margin, and the padding widens the area that can be
 * pressed.
 */
const styles = StyleSheet.create({ card: { marginVertical: scale(12), paddingVertical: scale(12) } });
