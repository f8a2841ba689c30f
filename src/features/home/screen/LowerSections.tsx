import { memo } from 'react';
import { useSelector } from 'react-redux';
import { useIsRegistered } from '@/core/api/useUserProfile';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { useWatchedFlag } from '@/core/flags/useWatchedFlag';
import { getVelmoraProfile } from '@/core/store/velmora';
import { HomeProductRecommendations } from '@/features/product/recommendations/HomeProductRecommendations';
import { SectionErrorBoundary } from '@/ui/base/SectionErrorBoundary';
import { VelmoraCarousel } from '../loyalty/VelmoraCarousel';
import { Accessories } from '../promotions/Accessories';
import { HomeBundleCarousel } from '../promotions/HomeBundleCarousel';
import { HomeOffersCarousel } from '../promotions/HomeOffersCarousel';
import { PerformanceBrands } from '../promotions/PerformanceBrands';
import { ProjectAdvice } from '../promotions/ProjectAdvice';
import { useFrameCount } from './useFrameCount';

interface Props {
  isLoadingProfile: boolean;
  isDefaultVehicleLoading: boolean;
}

/** The sections below the vehicle card. They mount one per frame, from the top. */
export function LowerSections({ isLoadingProfile, isDefaultVehicleLoading }: Props) {
  const areOffersFirst = useWatchedFlag<boolean>(
    LaunchDarklyFlags.EnableBundlesAndOffersCarouselBelowTopCategories,
    false,
  );
  const hasRecommendations = useWatchedFlag<boolean>(
    LaunchDarklyFlags.EnableHomeProductRecommendations,
    true,
  );
  const sections = [
    areOffersFirst && <Offers key="offers" />,
    <Loyalty key="loyalty" isLoadingProfile={isLoadingProfile} />,
    <Builders key="builders" />,
    !areOffersFirst && <Offers key="offers" />,
    <Advice key="advice" />,
    <AccessoryTiles key="accessories" />,
    <Brands key="brands" />,
    hasRecommendations && (
      <Recommendations key="recommendations" isDefaultVehicleLoading={isDefaultVehicleLoading} />
    ),
  ].filter((section) => section !== false);

  return sections.slice(0, useFrameCount(sections.length)).map((section) => (
    <SectionErrorBoundary key={section.key} name={`Home ${section.key}`}>
      {section}
    </SectionErrorBoundary>
  ));
}

// A module is evaluated when its export is first used. Behind these wrappers that is in the section's own frame, and
// the frames that follow don't render the section again.
const Offers = memo(() => <HomeOffersCarousel />);
const Builders = memo(() => <HomeBundleCarousel title="Projects & Recommenders" />);
const Advice = memo(() => <ProjectAdvice />);
const AccessoryTiles = memo(() => <Accessories />);
const Brands = memo(() => <PerformanceBrands />);
const Recommendations = memo((props: Pick<Props, 'isDefaultVehicleLoading'>) => (
  <HomeProductRecommendations {...props} />
));
const Loyalty = memo(({ isLoadingProfile }: Pick<Props, 'isLoadingProfile'>) => {
  const profile = useSelector(getVelmoraProfile);
  const isLoggedIn = useIsRegistered();
  return <VelmoraCarousel isLoadingProfile={isLoadingProfile} profile={profile} isLoggedIn={isLoggedIn} />;
});
