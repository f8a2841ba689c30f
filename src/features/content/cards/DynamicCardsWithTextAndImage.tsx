/*
 * Maps the records of one block to CardContent cards in a wrapping row under a divider with the
 * two titles.
 */
import { memo } from 'react';
import { View } from 'react-native';
import { CardContent } from '../blocks/CardContent';
import { DividerWithTitle } from '../blocks/DividerWithTitle';
import type { ContentProps } from '../common/ContentProps';
import { trackCardsOf } from '../common/contentEvents';
import { renderInOrder } from '../common/renderInOrder';
import { cardListStyles } from './cardListStyles';

export const DynamicCardsWithTextAndImage = memo(function DynamicCardsWithTextAndImage({
  baseUrl,
  content: { titleBold, titleThin, size, data },
}: ContentProps<'CardsWithTextAndImage'>) {
  // One size holds for the whole block, while link, picture and texts come from each record. The
  // two titles are used twice: for the divider and to build the press tracker, so a card's press
  // is tied to the block it sits in.
  return (
    <View>
      <DividerWithTitle title={titleBold} subtitle={titleThin} />
      <View style={cardListStyles.wrappingRow}>
        {renderInOrder(data, ({ link, imageUrl, headingText, bodyText }) => (
          <CardContent
            baseUrl={baseUrl}
            size={size}
            link={link}
            imageUrl={imageUrl}
            headingText={headingText}
            bodyText={bodyText}
            trackCardPress={trackCardsOf(titleBold, titleThin)}
          />
        ))}
      </View>
    </View>
  );
});
