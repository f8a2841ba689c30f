/*
 * Stacks wide cards of heading and body under a titled divider, passing no picture to CardContent.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { FontWeight } from '@/ui/base/fontFaces';
import { scale } from '@/ui/base/scale';
import { htmlFace } from '@/ui/html/htmlStyles';
import { CardContent } from '../blocks/CardContent';
import { DividerWithTitle } from '../blocks/DividerWithTitle';
import type { ContentProps } from '../common/ContentProps';
import { renderInOrder } from '../common/renderInOrder';

/**
 * Built once when the module loads, so each card gets the same style object on every render.
 */
const bodyTextStyle = htmlFace(FontWeight.Bold);

export const DynamicCardsWithTextOnly = memo(function DynamicCardsWithTextOnly({
  baseUrl,
  titleBold,
  titleThin,
  content,
}: ContentProps<'CardsWithTextOnly'>) {
  // The size is fixed at "large" here, not read from the content, and no press tracker is passed,
  // unlike in the blocks that also show pictures.
  return (
    <View>
      <DividerWithTitle title={titleBold} subtitle={titleThin} />
      {renderInOrder(content, ({ link, headingText, bodyText }) => (
        <CardContent
          baseUrl={baseUrl}
          size="large"
          link={link}
          headingText={headingText}
          bodyText={bodyText}
          pressableStyle={styles.card}
          headingTextStyle={styles.heading}
          bodyTextStyle={bodyTextStyle}
        />
      ))}
    </View>
  );
});

/**
 * Margin keeps neighbouring cards apart, while padding gives the texts room inside the pressable
 * area.
 */
const styles = StyleSheet.create({
  card: { marginVertical: scale(8), paddingVertical: scale(8) },
  heading: { fontWeight: FontWeight.Bold },
});
