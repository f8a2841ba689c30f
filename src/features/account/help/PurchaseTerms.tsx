import { useWindowDimensions } from 'react-native';
import { useContentLinks } from '@/features/content/common/useContentLinks';
import { useDynamicComponent } from '@/features/content/page/useDynamicComponent';
import { typography } from '@/ui/base/typography';
import { useStyles } from '@/ui/base/useStyles';
import { SafeHtml } from '@/ui/html/SafeHtml';
import { CustomHeader } from '@/ui/screen/CustomHeader';
import { Loading } from '@/ui/screen/Loading';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { identityPageStyle } from '../signIn/identityStyles';

/** The screen of the terms of coupons and promotions, which are managed content. */
export function PurchaseTerms() {
  const { data, loading } = useDynamicComponent('purchase_terms');
  const terms = data?.result === 'component' && data.component.type === 'html' ? data.component : undefined;
  const { follow } = useContentLinks(terms?.source);
  const { styles } = useStyles(createStyles);
  const { width } = useWindowDimensions();
  return (
    <ScreenLayout
      withScrollView
      header={<CustomHeader title={terms?.parameters.header} centerTitle />}
      style={identityPageStyle}
    >
      <Loading isLoading={loading}>
        {terms && (
          <SafeHtml
            html={terms.parameters.content}
            baseUrl={terms.source}
            contentWidth={width}
            baseStyle={styles.text}
            onLinkPress={follow}
          />
        )}
      </Loading>
    </ScreenLayout>
  );
}

// Headings follow the base size: the first level is twice as large.
const createStyles = ({ fontSizeScaleFactor }: { fontSizeScaleFactor: number }) => ({
  text: {
    color: typography.small.color,
    fontSize: typography.small.fontSize * fontSizeScaleFactor,
    lineHeight: typography.small.lineHeight * fontSizeScaleFactor,
  },
});
