/*
 * Shows one banner as a rounded, shadowed picture card that follows its link wherever it is
 * pressed.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { scale, shadow } from '@/ui/base/scale';
import type { ContentProps } from '../common/ContentProps';
import { ImageLeftTextRightCard } from './ImageLeftTextRightCard';

export const DynamicHeroBannerLargeImageLeft = memo(function DynamicHeroBannerLargeImageLeft({
  baseUrl,
  content: { smallImageUrl, imageUrl, boldText, subText, link, cardWithButton },
}: ContentProps<'HeroBannerLargeImageLeft'>) {
  // No button text is passed, so cardWithButton can bring up just the turn arrow, never a real
  // button.
  return (
    <ImageLeftTextRightCard
      baseUrl={baseUrl}
      imageUrl={smallImageUrl || imageUrl}
      boldText={boldText}
      subText={subText}
      link={link}
      pressableContainer
      withBottomRightIcon={cardWithButton}
      containerStyle={styles.card}
      imageStyle={styles.image}
    />
  );
});

/**
 * Card and picture carry the same radius and should change together, or their upper corners stop
 * matching.
 */
const styles = StyleSheet.create({
  card: { borderRadius: scale(8), ...shadow },
  image: { borderRadius: scale(8) },
});
