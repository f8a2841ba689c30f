import { tap } from 'rxjs';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { usePlainObservable } from '@/core/streams/usePlainObservable';
import { asText } from '@/core/texts/asText';
import { useAppActions } from '@/ui/base/useAppActions';
import { preloadImages } from '@/ui/display/RemoteImage';
import type { HomeCarouselSlide } from '../loyalty/HomeCarouselSlide';
import { Slide } from '../loyalty/Slide';
import { slideGap } from '../loyalty/slideFrame';
import { CardSection } from './CardSection';
import { asImageUrl, watchFlagContent } from './flagContent';
import { OffersCarouselSkeleton } from './skeletons';

const title = 'Bundles & Offers';

/** The two icons are preloaded, but not shown here. */
type Offer = HomeCarouselSlide & { icon?: string; selectedIcon?: string };

const readOffer = (offer: Offer): Offer => ({
  ...offer,
  titleText: asText(offer.titleText),
  bodyText: asText(offer.bodyText),
  action: asText(offer.action),
  image: asImageUrl(offer.image),
  icon: asImageUrl(offer.icon),
  selectedIcon: asImageUrl(offer.selectedIcon),
});

const loadData = () =>
  watchFlagContent(LaunchDarklyFlags.ConfigureHomeOffersCarousel, { slides: [] as Offer[] }, ({ slides }) =>
    slides.filter(Boolean).map(readOffer),
  ).pipe(
    tap(({ data: offers = [] }) => {
      preloadImages(offers.map(({ icon }) => icon));
      preloadImages(offers.map(({ selectedIcon }) => selectedIcon));
    }),
  );

const renderOffer = ({ item }: { item: Offer }) => <OfferCard {...item} />;

/** A row of the retailer's current offers. */
export function HomeOffersCarousel() {
  const { data, loading } = usePlainObservable(loadData);
  return (
    <CardSection
      title={title}
      isLoading={loading}
      skeleton={<OffersCarouselSkeleton />}
      cards={data}
      renderCard={renderOffer}
      gap={slideGap}
    />
  );
}

function OfferCard({ titleText, bodyText, image, colorScheme, cardSize, action }: Offer) {
  const { createAndExecuteAppAction } = useAppActions();
  return (
    <Slide
      titleText={titleText}
      bodyText={bodyText}
      image={image}
      colorScheme={colorScheme}
      cardSize={cardSize}
      carouselTitle={title}
      disabled={!action}
      onCardPress={() => createAndExecuteAppAction(action)}
    />
  );
}
