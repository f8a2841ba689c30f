import { FontWeight } from '@/ui/base/fontFaces';
import { scale } from '@/ui/base/scale';
import { scaleTextStyleIfNeeded } from '@/ui/base/scaleFont';
import { typography } from '@/ui/base/typography';
import { useAppActions } from '@/ui/base/useAppActions';
import { useStyles } from '@/ui/base/useStyles';
import { SafeHtml } from '@/ui/html/SafeHtml';

export const bodyTextStyle = { ...typography.small, lineHeight: scale(22), fontWeight: FontWeight.Book };

/** A product's description, which is HTML from outside. Its links open through the app's own link handling. */
export function ProductDescription({ description }: { description: string }) {
  const { createAndExecuteAppAction } = useAppActions();
  const { styles } = useStyles(createStyles);
  return (
    <SafeHtml
      html={description}
      contentWidth={scale(343)}
      baseStyle={styles.text}
      tagsStyles={tagsStyles}
      onLinkPress={createAndExecuteAppAction}
    />
  );
}

// The section's title already has a distance to the first paragraph.
const tagsStyles = { p: { marginTop: 0 } };

const createStyles = ({ fontSizeScaleFactor }: { fontSizeScaleFactor: number }) => ({
  text: scaleTextStyleIfNeeded({ textStyle: bodyTextStyle, fontSizeScaleFactor }),
});
