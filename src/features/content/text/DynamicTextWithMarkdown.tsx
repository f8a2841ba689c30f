import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { FontWeight } from '@/ui/base/fontFaces';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { scaleFont } from '@/ui/base/scaleFont';
import { typography } from '@/ui/base/typography';
import { DividerWithTitle } from '../blocks/DividerWithTitle';
import type { ContentProps } from '../common/ContentProps';
import { renderInOrder } from '../common/renderInOrder';
import { MarkdownContent } from './MarkdownContent';

/** A heading over titled sections of markdown. */
export const DynamicTextWithMarkdown = memo(function DynamicTextWithMarkdown({
  baseUrl,
  contentWidth,
  heading,
  subHeading,
  content,
}: ContentProps<'TextWithMarkdown'>) {
  return (
    <View>
      <ScaledText accessibilityRole={heading ? 'header' : undefined} style={styles.heading}>
        {heading}
      </ScaledText>
      {!!subHeading && <ScaledText style={styles.subHeading}>{subHeading}</ScaledText>}
      {renderInOrder(content, ({ titleBold, titleThin, markdownText }) => (
        <>
          <DividerWithTitle title={titleBold} subtitle={titleThin} />
          <MarkdownContent markdownText={markdownText} baseUrl={baseUrl} contentWidth={contentWidth} />
        </>
      ))}
    </View>
  );
});

const styles = StyleSheet.create({
  heading: {
    ...typography.headline,
    fontSize: scaleFont(28),
    lineHeight: scale(36),
    marginBottom: scale(8),
    textAlign: 'center',
  },
  subHeading: {
    ...typography.title,
    fontWeight: FontWeight.Book,
    lineHeight: scale(24),
    marginBottom: scale(16),
    textAlign: 'center',
  },
});
