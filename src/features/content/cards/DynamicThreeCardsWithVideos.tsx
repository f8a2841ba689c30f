/*
 * Puts picture cards and video cards in one centred column, closed by an outlined button.
 */
import { memo } from 'react';
import { View } from 'react-native';
import { asText } from '@/core/texts/asText';
import { CardContent } from '../blocks/CardContent';
import { DividerWithTitle } from '../blocks/DividerWithTitle';
import type { ContentProps } from '../common/ContentProps';
import { renderInOrder } from '../common/renderInOrder';
import { useContentLinks } from '../common/useContentLinks';
import { cardListStyles } from './cardListStyles';
import { OutlinedButton } from './OutlinedButton';
import { VideoCards } from './VideoCards';

export const DynamicThreeCardsWithVideos = memo(function DynamicThreeCardsWithVideos({
  baseUrl,
  content: { titleBold, titleThin, size, data, buttonText, buttonLink },
}: ContentProps<'ThreeCardsWithVideos'>) {
  // The base address is given to the hook for the closing button; the cards get it separately, as
  // a prop.
  const { follow } = useContentLinks(baseUrl);
  // The data holds two lists, and the order here fixes that videos come after all the picture
  // cards. The size from the content reaches the picture cards alone, since VideoCards sets its
  // own. The picture height limit is switched off for these cards, so they don't follow
  // CardContent's usual setting.
  return (
    <View>
      <DividerWithTitle title={titleBold} subtitle={titleThin} />
      <View style={cardListStyles.centeredColumn}>
        {renderInOrder(data.cards, ({ link, imageUrl, headingText, bodyText }) => (
          <CardContent
            baseUrl={baseUrl}
            size={size}
            link={link}
            imageUrl={imageUrl}
            imposeImageMaxHeight={false}
            headingText={headingText}
            bodyText={bodyText}
          />
        ))}
        <VideoCards baseUrl={baseUrl} videos={data.videos} />
      </View>
      <OutlinedButton onPress={() => follow(buttonLink)}>{asText(buttonText)}</OutlinedButton>
    </View>
  );
});
