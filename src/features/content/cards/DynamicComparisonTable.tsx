/*
 * Reuses the wrapping row of picture cards to present what is being compared, tracking presses
 * under the block's titles.
 */
import { memo } from 'react';
import { View } from 'react-native';
import { CardContent } from '../blocks/CardContent';
import { DividerWithTitle } from '../blocks/DividerWithTitle';
import type { ContentProps } from '../common/ContentProps';
import { trackCardsOf } from '../common/contentEvents';
import { renderInOrder } from '../common/renderInOrder';
import { cardListStyles } from './cardListStyles';

/** The compared items as cards. The table of their attributes is too wide for a phone, and is left out. */
export const DynamicComparisonTable = memo(function DynamicComparisonTable({
  baseUrl,
  titleBold,
  titleThin,
  content,
}: ContentProps<'ComparisonTable'>) {
  // Just content.values is read here. The records name their texts heading and subHeading, so they
  // are mapped to the names CardContent expects. No size is passed, which leaves the choice to
  // CardContent's own default.
  return (
    <View>
      <DividerWithTitle title={titleBold} subtitle={titleThin} />
      <View style={cardListStyles.wrappingRow}>
        {renderInOrder(content.values, ({ link, imageUrl, heading, subHeading }) => (
          <CardContent
            baseUrl={baseUrl}
            link={link}
            imageUrl={imageUrl}
            headingText={heading}
            bodyText={subHeading}
            trackCardPress={trackCardsOf(titleBold, titleThin)}
          />
        ))}
      </View>
    </View>
  );
});
