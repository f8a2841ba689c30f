/*
 * Shows a picture over its header texts inside a card that is pressable as a whole, and hands the
 * action to the content links as it stands.
 */
import { StyleSheet } from 'react-native';
import { asText } from '@/core/texts/asText';
import { scale } from '@/ui/base/scale';
import { CardLayout } from '@/ui/controls/CardLayout';
import { borderRadius } from '@/ui/controls/CardLayout.styles';
import { RemoteImage } from '@/ui/display/RemoteImage';
import type { ContentProps } from '../common/ContentProps';
import { useContentLinks } from '../common/useContentLinks';
import { Header } from './Header';

/** A picture with a caption, on a card that is one button. */
export function Image({ image, action, header, subHeader }: ContentProps<'image'>) {
  const { followAsIs } = useContentLinks();
  return (
    <CardLayout accessibilityRole="button" onPress={() => followAsIs(action)}>
      <RemoteImage uri={asText(image)} contentFit="cover" style={styles.image} />
      <Header header={header} subHeader={subHeader} />
    </CardLayout>
  );
}

/**
 * The height is fixed, so a picture of other proportions is cropped by the "cover" fit instead of
 * changing the card. The radius is the one CardLayout uses, which keeps the corners of both in
 * line.
 */
const styles = StyleSheet.create({ image: { width: '100%', height: scale(192), borderRadius } });
