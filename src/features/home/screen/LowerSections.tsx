import { memo, type ReactElement } from 'react';
import { View } from 'react-native';
import { useSelector } from 'react-redux';
import { useIsRegistered } from '@/core/api/useUserProfile';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { useWatchedFlag } from '@/core/flags/useWatchedFlag';
import { getVelmoraProfile } from '@/core/store/velmora';
import { HomeProductRecommendations } from '@/features/product/recommendations/HomeProductRecommendations';
import { SectionErrorBoundary } from '@/ui/base/SectionErrorBoundary';
import { scale } from '@/ui/base/scale';
import { VelmoraCarousel } from '../loyalty/VelmoraCarousel';
import { Accessories } from '../promotions/Accessories';
import { HomeBundleCarousel } from '../promotions/HomeBundleCarousel';
import { HomeOffersCarousel } from '../promotions/HomeOffersCarousel';
import { PerformanceBrands } from '../promotions/PerformanceBrands';
import { ProjectAdvice } from '../promotions/ProjectAdvice';
import { useReachedCount } from './useReachedCount';

interface Props {
  isLoadingProfile: boolean;
  isDefaultVehicleLoading: boolean;
}

/** About as high as each section, so that the column keeps its length when one takes its place. */
const heights = {
  loyalty: scale(174),
  builders: scale(176),
  offers: scale(176),
  advice: scale(194),
  accessories: scale(194),
  brands: scale(148),
  recommendations: scale(324),
};

/** The sections below the vehicle card. Each mounts, and sends its requests, when the shopper comes near it. */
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
    areOffersFirst && section('offers', <Offers />),
    section('loyalty', <Loyalty isLoadingProfile={isLoadingProfile} />),
    section('builders', <Builders />),
    !areOffersFirst && section('offers', <Offers />),
    section('advice', <Advice />),
    section('accessories', <AccessoryTiles />),
    section('brands', <Brands />),
    hasRecommendations &&
      section('recommendations', <Recommendations isDefaultVehicleLoading={isDefaultVehicleLoading} />),
  ].filter((each) => each !== false);
  const { count, heightBelow } = useReachedCount(sections.map(({ name }) => heights[name]));
  return (
    <>
      {sections.slice(0, count).map(({ name, element }) => (
        <SectionErrorBoundary key={name} name={`Home ${name}`}>
          {element}
        </SectionErrorBoundary>
      ))}
      <View style={{ height: heightBelow }} />
    </>
  );
}

const section = (name: keyof typeof heights, element: ReactElement) => ({ name, element });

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
