/*
 * Centres a heading, a picture, lines of text and a closing button in one column.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { asText } from '@/core/texts/asText';
import { resolveUrl } from '@/core/texts/urlUtils';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { scaleFont } from '@/ui/base/scaleFont';
import { typography } from '@/ui/base/typography';
import { FullWidthImage } from '../blocks/FullWidthImage';
import type { ContentProps } from '../common/ContentProps';
import { renderInOrder } from '../common/renderInOrder';
import { useContentLinks } from '../common/useContentLinks';
import { OutlinedButton } from './OutlinedButton';

export const DynamicImageTextCenterCard = memo(function DynamicImageTextCenterCard({
  baseUrl,
  content: { headingText, imageUrl, textArray, buttonText, link },
}: ContentProps<'ImageTextCenterCard'>) {
  // The hook is called without baseUrl, and the link goes to followAsIs unchanged; the base
  // address serves the picture alone.
  const { followAsIs } = useContentLinks();
  // Each entry of textArray becomes a text element of its own, so entries start on new lines
  // without any separators in the data.
  return (
    <View style={styles.column}>
      <ScaledText accessibilityRole="header" style={styles.heading}>
        {headingText}
      </ScaledText>
      <FullWidthImage uri={resolveUrl(imageUrl, baseUrl)} containerStyle={styles.image} />
      {renderInOrder(textArray, (line) => (
        <ScaledText style={styles.line}>{line}</ScaledText>
      ))}
      <OutlinedButton
        onPress={() => followAsIs(link)}
        containerStyle={styles.button}
        labelStyle={typography.bodyBold}
      >
        {asText(buttonText)}
      </OutlinedButton>
    </View>
  );
});

/**
 * The heading's sizes stand after the spread, because later properties win and would otherwise be
 * replaced by those of the subtitle typography. alignItems centres the boxes, while textAlign is
 * still needed to centre the lines within a wrapped text. The button's transparent fill and larger
 * top margin override those of OutlinedButton, whose border remains.
 */
const styles = StyleSheet.create({
  column: { alignItems: 'center' },
  heading: { ...typography.subtitle, fontSize: scaleFont(36), lineHeight: scale(42), textAlign: 'center' },
  image: { marginVertical: scale(8) },
  line: { ...typography.body, fontWeight: FontWeight.Book, textAlign: 'center' },
  button: { marginTop: scale(8), backgroundColor: palette.transparent },
});
