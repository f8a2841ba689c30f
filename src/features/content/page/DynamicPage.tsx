import { useWindowDimensions } from 'react-native';
import { useComplexViewTracking } from '@/core/analytics/useComplexViewTracking';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { commonStyles } from '@/ui/display/commonStyles';
import { Loading } from '@/ui/screen/Loading';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { DynamicRenderer } from './DynamicRenderer';
import { contentPadding, PageHeader, PageUnavailable } from './pageParts';
import { useDynamicPage } from './useDynamicPage';

const layoutStyle = {
  container: commonStyles.pureBackground,
  scrollViewContent: { padding: contentPadding },
};

/** A page of the website's "/o/" section, built from its content component. */
export function DynamicPage() {
  const { pageId, campaignData } = useRouteParams('DynamicPage');
  useComplexViewTracking({ screen: pageId, campaignData });
  const { loading, data } = useDynamicPage(pageId);
  const contentWidth = useWindowDimensions().width - 2 * contentPadding;
  return (
    <ScreenLayout header={<PageHeader />} withScrollView style={layoutStyle}>
      <Loading isLoading={loading}>
        {data?.component ? (
          <DynamicRenderer component={data.component} renderOptions={{ contentWidth }} />
        ) : (
          <PageUnavailable />
        )}
      </Loading>
    </ScreenLayout>
  );
}
