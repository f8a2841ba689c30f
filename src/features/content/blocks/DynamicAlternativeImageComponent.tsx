import { memo } from 'react';
import { asText } from '@/core/texts/asText';
import { resolveUrl } from '@/core/texts/urlUtils';
import { Touchable } from '@/ui/controls/Touchable';
import type { ContentProps } from '../common/ContentProps';
import { useContentLinks } from '../common/useContentLinks';
import { FullWidthImage } from './FullWidthImage';

export const DynamicAlternativeImageComponent = memo(function DynamicAlternativeImageComponent({
  baseUrl,
  image,
}: ContentProps<'Image'>) {
  const { follow } = useContentLinks(baseUrl);
  const picture = <FullWidthImage uri={resolveUrl(image.imageUrl, baseUrl)} />;
  if (!image.link) return picture;
  return (
    <Touchable
      accessibilityRole="link"
      accessibilityLabel={asText(image.description)}
      onPress={() => follow(image.link)}
    >
      {picture}
    </Touchable>
  );
});
