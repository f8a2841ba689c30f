import { useContentLinks } from '../common/useContentLinks';
import { ConversionSpinner } from './ConversionSpinner';
import { HtmlContent, type HtmlContentProps } from './HtmlContent';
import { useMarkdownToHtml } from './useMarkdownToHtml';

type Props = Pick<HtmlContentProps, 'baseUrl' | 'contentWidth' | 'fontStyle' | 'customTagsStyles'> & {
  markdownText: string;
};

/** Markdown as formatted text, whose links run as app actions. */
export function MarkdownContent({ markdownText, ...props }: Props) {
  const { loading, data: htmlText } = useMarkdownToHtml(markdownText);
  const { follow } = useContentLinks(props.baseUrl);
  if (loading) return <ConversionSpinner />;
  return htmlText ? <HtmlContent {...props} htmlText={htmlText} onLinkPress={follow} /> : null;
}
