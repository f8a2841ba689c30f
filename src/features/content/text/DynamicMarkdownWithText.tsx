import { memo } from 'react';
import type { TextStyle } from 'react-native';
import type { ContentProps } from '../common/ContentProps';
import { MarkdownContent } from './MarkdownContent';

const centeredFontStyle: TextStyle = { textAlign: 'center' };

export const DynamicMarkdownWithText = memo(function DynamicMarkdownWithText({
  baseUrl,
  contentWidth,
  text,
  centered,
}: ContentProps<'MarkdownText'>) {
  return (
    <MarkdownContent
      markdownText={text}
      baseUrl={baseUrl}
      contentWidth={contentWidth}
      fontStyle={centered ? centeredFontStyle : undefined}
    />
  );
});
