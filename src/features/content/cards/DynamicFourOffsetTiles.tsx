/*
 * Stacks picture cards under a titled divider, each with its own button and link, and adapts the
 * shared card's panel and text styles.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { typography } from '@/ui/base/typography';
import { htmlFace } from '@/ui/html/htmlStyles';
import { DividerWithTitle } from '../blocks/DividerWithTitle';
import type { ContentProps } from '../common/ContentProps';
import { renderInOrder } from '../common/renderInOrder';
import { ImageLeftTextRightCard } from './ImageLeftTextRightCard';

/**
 * Kept outside the component so that all cards share one style object between renders.
 */
const bodyTextStyle = htmlFace(FontWeight.Bold);

export const DynamicFourOffsetTiles = memo(function DynamicFourOffsetTiles({
  baseUrl,
  titleBold,
  titleThin,
  content,
}: ContentProps<'FourOffsetTiles'>) {
  // The small picture is preferred, and || means that an empty address falls back to the large one
  // as well as a missing one does. The "contain" fit shows the whole picture, where the card's
  // default would crop it.
  return (
    <View>
      <DividerWithTitle title={titleBold} subtitle={titleThin} />
      {renderInOrder(content, ({ smallImageUrl, imageUrl, boldText, subText, link, buttonText }) => (
        <ImageLeftTextRightCard
          baseUrl={baseUrl}
          imageUrl={smallImageUrl || imageUrl}
          resizeMode="contain"
          boldText={boldText}
          subText={subText}
          link={link}
          buttonText={buttonText}
          contentStyle={styles.panel}
          titleTextStyle={styles.title}
          subtitleTextStyle={bodyTextStyle}
        />
      ))}
    </View>
  );
});

/**
 * The specific horizontal padding beats the card's general one, so the texts line up with the
 * picture's edges while the space above and below stays.
 */
const styles = StyleSheet.create({
  panel: { paddingHorizontal: 0 },
  title: { ...typography.headline, color: palette.orvaneBlack },
});
