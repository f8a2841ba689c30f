/*
 * Feeds one record to the shared picture card with its default look, preferring the small picture.
 */
import { memo } from 'react';
import type { ContentProps } from '../common/ContentProps';
import { ImageLeftTextRightCard } from './ImageLeftTextRightCard';

export const DynamicLeftImageRightTextNoBorder = memo(function DynamicLeftImageRightTextNoBorder({
  baseUrl,
  cardContent: { smallImageUrl, imageUrl, boldText, subText, link, buttonText },
}: ContentProps<'LeftImageRightTextNoBorder'>) {
  // With a link set, both the card and its button lead to it, but a button press is also tracked.
  return (
    <ImageLeftTextRightCard
      baseUrl={baseUrl}
      imageUrl={smallImageUrl || imageUrl}
      boldText={boldText}
      subText={subText}
      link={link}
      buttonText={buttonText}
      pressableContainer
    />
  );
});
