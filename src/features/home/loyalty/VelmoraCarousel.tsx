import type { VelmoraProfile } from '@client/contract/customer/loyalty';
import { memo, useCallback, useMemo, useRef } from 'react';
import { type ListRenderItem, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { getVelmoraError } from '@/core/store/velmora';
import { usePlainObservable } from '@/core/streams/usePlainObservable';
import { homeScreenComponentTopOffset, scale } from '@/ui/base/scale';
import { useAppActions } from '@/ui/base/useAppActions';
import type { CarouselHandle } from '@/ui/display/Carousel';
import { useScreenFocusEffect } from '@/ui/screen/useScreenFocusEffect';
import { CardRow, SectionTitle } from '../promotions/CardSection';
import { asImageUrl, watchFlagContent } from '../promotions/flagContent';
import type { HomeCarouselSlide } from './HomeCarouselSlide';
import { VelmoraCarouselSkeleton } from './skeletons';
import { slideGap } from './slideFrame';
import { VelmoraAccountError } from './VelmoraAccountError';
import { carouselTitle, type Membership, VelmoraCard, VelmoraProfileCard } from './velmoraCards';

const loadData = () =>
  watchFlagContent(
    LaunchDarklyFlags.ConfigureHomeVelmoraCarousel,
    { slides: [] as HomeCarouselSlide[] },
    ({ slides }) => slides.filter(Boolean).map((slide) => ({ ...slide, image: asImageUrl(slide.image) })),
  );

/** The home screen's loyalty section: the user's own card, then the cards that the flag lists. */
export const VelmoraCarousel = memo(function VelmoraCarousel(membership: Membership) {
  const hasAccountError = !!useSelector(getVelmoraError);
  const { data: slides, loading } = usePlainObservable(loadData, [], { retryOnScreenFocus: false });
  if (loading) return <VelmoraCarouselSkeleton cardSize="large" />;
  return (
    <View>
      <View style={styles.header}>
        <SectionTitle title={carouselTitle} />
      </View>
      {hasAccountError ? <VelmoraAccountError /> : <Cards {...membership} slides={slides} />}
    </View>
  );
});

type Item = VelmoraProfile | HomeCarouselSlide | undefined;

const isVelmoraProfile = (item: Item): item is VelmoraProfile | undefined => !item || 'tierName' in item;

function Cards({
  slides,
  profile,
  isLoggedIn,
  isLoadingProfile,
}: Membership & { slides?: HomeCarouselSlide[] }) {
  const { createAndExecuteAppAction } = useAppActions();
  const carousel = useRef<CarouselHandle | null>(null);
  useScreenFocusEffect(useCallback(() => carousel.current?.scrollToStart(), []));

  const items = useMemo(() => [profile, ...(slides ?? [])], [profile, slides]);
  const renderItem = useCallback<ListRenderItem<Item>>(
    ({ item }) =>
      isVelmoraProfile(item) ? (
        <VelmoraProfileCard
          profile={profile}
          isLoggedIn={isLoggedIn}
          isLoadingProfile={isLoadingProfile}
          cardSize="large"
        />
      ) : (
        <VelmoraCard item={item} triggerAction={createAndExecuteAppAction} />
      ),
    [profile, isLoggedIn, isLoadingProfile, createAndExecuteAppAction],
  );
  return (
    <CardRow ref={carousel} cards={items} renderCard={renderItem} gap={slideGap} paddingTop={scale(6)} />
  );
}

const styles = StyleSheet.create({
  header: { marginTop: homeScreenComponentTopOffset, marginHorizontal: scale(8) },
});
