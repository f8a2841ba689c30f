import type { ProductCardResponse } from '@client/contract/catalog/productCard';
import { useCallback, useState } from 'react';
import { map, type Observable, of, shareReplay } from 'rxjs';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { APIClient } from '@/core/api/APIClient';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { LaunchDarklyService } from '@/core/flags/LaunchDarklyService';
import { switchMapWithLoading } from '@/core/streams/switchMapWithLoading';
import { usePlainObservable } from '@/core/streams/usePlainObservable';
import { CardSection } from './CardSection';
import { HomeFakeProductCard } from './HomeFakeProductCard';
import { BundleCarouselSkeleton } from './skeletons';

/** The ids of the builders to show. */
const readIds = () =>
  LaunchDarklyService.retrieveFlag$<{ builders?: string[] } | null>(
    LaunchDarklyFlags.ConfigureHomeBundleBuildersCarousel,
    { builders: [] },
  ).pipe(map((flag) => (Array.isArray(flag?.builders) ? flag.builders : [])));

/** The cards of the listed builders, in the order of the list. */
const getSortedProductCards = (ids$: Observable<string[]>) =>
  ids$.pipe(
    switchMapWithLoading((ids) =>
      ids.length === 0
        ? of([])
        : APIClient.productCards
            .getProductCards()
            .pipe(
              map(({ productCards }) =>
                productCards
                  .filter(({ id }) => ids.includes(id))
                  .sort((first, second) => ids.indexOf(first.id) - ids.indexOf(second.id)),
              ),
            ),
    ),
  );

/** A row of the project builders that the retailer has chosen for the home screen. */
export function HomeBundleCarousel({ title }: { title: string }) {
  // The list stays the same when the cards load again.
  const [ids$] = useState(() => readIds().pipe(shareReplay(1)));
  const { data, loading } = usePlainObservable(() => getSortedProductCards(ids$));

  const renderCard = useCallback(
    ({ item }: { item: ProductCardResponse }) => (
      <HomeFakeProductCard
        item={item}
        trackCardClick={(builderTitle) => trackCardClick(title, builderTitle)}
      />
    ),
    [title],
  );
  return (
    <CardSection
      title={title}
      isLoading={loading}
      skeleton={<BundleCarouselSkeleton />}
      cards={data}
      renderCard={renderCard}
    />
  );
}

function trackCardClick(sectionTitle: string, builderTitle: string) {
  AnalyticsService.trackGAEvent({
    category: EventCategory.Home,
    action: `Tap ${sectionTitle.toLowerCase()}`,
    label: builderTitle.toLowerCase(),
  });
  AnalyticsService.trackSelectContent({ contentType: `${sectionTitle} carousel`, itemId: builderTitle });
}
