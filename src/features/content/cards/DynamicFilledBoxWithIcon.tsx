/*
 * Draws each record as a dark band with a picture on the left and up to two texts on the right.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { resolveUrl } from '@/core/texts/urlUtils';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { FullWidthImage } from '../blocks/FullWidthImage';
import type { ContentProps } from '../common/ContentProps';
import { renderInOrder } from '../common/renderInOrder';

/** Rows of icon and text on dark bands. */
export const DynamicFilledBoxWithIcon = memo(function DynamicFilledBoxWithIcon({
  baseUrl,
  content,
}: ContentProps<'FilledBoxWithIcon'>) {
  // The rows are returned without a view around them, so they become direct children of whatever
  // holds the block and follow its layout. A missing or empty title or text leaves out its
  // element, so no blank line remains.
  return renderInOrder(content.data, ({ iconLink, title, text }) => (
    <View style={styles.row}>
      <View style={styles.icon}>
        <FullWidthImage uri={resolveUrl(iconLink, baseUrl)} />
      </View>
      <View style={styles.texts}>
        {!!title && <ScaledText style={styles.title}>{title}</ScaledText>}
        {!!text && <ScaledText style={styles.text}>{text}</ScaledText>}
      </View>
    </View>
  ));
});

/**
 * Flex shares the width 2 to 5 between icon and texts: a band 350 wide gives them roughly 100 and
 * 250. The colours of both texts rely on the dark background.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    marginBottom: scale(8),
    backgroundColor: palette.orvaneVoid,
  },
  icon: { flex: 2 },
  texts: { flex: 5, padding: scale(8) },
  title: { ...typography.bodyDemi, lineHeight: scale(22), color: palette.pure },
  text: { ...typography.small, fontWeight: FontWeight.Book, color: palette.pure },
});
