import { useContentLinks } from '../common/useContentLinks';
import { ConversionSpinner } from './ConversionSpinner';
import { HtmlContent, type HtmlContentProps } from './HtmlContent';
import { useMarkdownToHtml } from './useMarkdownToHtml';

interface Props
  extends Pick<HtmlContentProps, 'baseUrl' | 'contentWidth' | 'fontStyle' | 'customTagsStyles'> {
  markdownText: string;
  /** For a line or two, which convert so quickly that a spinner would only flash. */
  withoutSpinner?: boolean;
}

/** Markdown as formatted text, whose links run as app actions. */
export function MarkdownContent({ markdownText, withoutSpinner, ...props }: Props) {
  const { loading, data: htmlText } = useMarkdownToHtml(markdownText);
  const { follow } = useContentLinks(props.baseUrl);
  if (loading) return withoutSpinner ? null : <ConversionSpinner />;
  return htmlText ? <HtmlContent {...props} htmlText={htmlText} onLinkPress={follow} /> : null;
}
