import type { Store } from '@client/contract/vehicles/store';
import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { useComplexViewTracking } from '@/core/analytics/useComplexViewTracking';
import { useRenderTracking } from '@/core/api/useRenderTracking';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { getDefaultStoreId } from '@/core/store/stores';
import { SearchHeader } from '@/features/search/header/SearchHeader';
import { useStore } from '@/features/stores/info/useStore';
import { HomeTray } from '@/ui/modals/HomeTray';
import { useActiveTray } from '@/ui/modals/useActiveTray';
import { HomeHeader } from './HomeHeader';
import { HomeLayout } from './HomeLayout';
import { HomePermissions } from './HomePermissions';
import { HomeSections } from './HomeSections';
import { HomeTrays } from './HomeTrays';
import { useMemberLists } from './useMemberLists';

/** The screen that the app opens with. */
export function HomeContainer() {
  useRenderTracking('HomeContainer');
  const { campaignData } = useRouteParams('Home');
  useComplexViewTracking({ screen: 'Home', campaignData });
  useMemberLists();

  const { data: defaultStore, loading } = useStore(useSelector(getDefaultStoreId) ?? undefined);
  const { activeTray, setActiveTray, hideTray } = useActiveTray<HomeTray>();
  const isPastFirstFrame = useIsPastFirstFrame();

  return (
    <>
      <HomeLayout
        ExpandedHeader={<HomeHeader />}
        CollapsedHeader={<CollapsedHeader store={defaultStore} setActiveTray={setActiveTray} />}
      >
        <HomeSections
          defaultStore={defaultStore}
          isDefaultStoreLoading={loading}
          setActiveTray={setActiveTray}
        />
      </HomeLayout>
      {isPastFirstFrame && (
        <>
          <HomeTrays activeTray={activeTray} hideTray={hideTray} defaultStore={defaultStore} />
          <HomePermissions setActiveTray={setActiveTray} />
        </>
      )}
    </>
  );
}

interface CollapsedHeaderProps {
  store: Store | undefined;
  setActiveTray: (tray: HomeTray) => void;
}

// Behind this wrapper the search header's code is not evaluated until the shopper scrolls.
const CollapsedHeader = ({ store, setActiveTray }: CollapsedHeaderProps) => (
  <SearchHeader
    withVehicleButton
    withStoresButton
    store={store}
    setActiveTray={setActiveTray}
    onBarcodeButtonPress={() => setActiveTray(HomeTray.CameraScan)}
  />
);

/** Unlike `useFrameCount` it doesn't wait for the focus: a screen opened by a link needs the location's prices too. */
function useIsPastFirstFrame() {
  const [isPast, setIsPast] = useState(false);
  useEffect(() => {
    const frame = requestAnimationFrame(() => setIsPast(true));
    return () => cancelAnimationFrame(frame);
  }, []);
  return isPast;
}
