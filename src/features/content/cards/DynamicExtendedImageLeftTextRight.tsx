/*
 * Passes one record to the shared picture card and recolours it as light text on a dark panel.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { palette } from '@/ui/base/palette';
import { typography } from '@/ui/base/typography';
import type { ContentProps } from '../common/ContentProps';
import { ImageLeftTextRightCard } from './ImageLeftTextRightCard';

export const DynamicExtendedImageLeftTextRight = memo(function DynamicExtendedImageLeftTextRight({
  baseUrl,
  content: { imageUrl, boldText, subText, link, buttonText },
}: ContentProps<'ExtendedImageLeftTextRight'>) {
  // The card as a whole is not made pressable, so the link is followed through the button alone.
  return (
    <ImageLeftTextRightCard
      baseUrl={baseUrl}
      imageUrl={imageUrl}
      boldText={boldText}
      subText={subText}
      link={link}
      buttonText={buttonText}
      contentStyle={styles.panel}
      titleTextStyle={styles.title}
      subtitleTextStyle={styles.body}
    />
  );
});

/**
 * These colours belong together: a lighter panel would need darker texts. The body sets no font,
 * as the card combines this style with its base one.
 */
const styles = StyleSheet.create({
  panel: { backgroundColor: palette.orvaneVoid },
  title: { ...typography.headline, color: palette.orvaneYellow },
  body: { color: palette.pure },
});
