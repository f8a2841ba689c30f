import type { VelmoraProfile } from '@client/contract/customer/loyalty';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { asText } from '@/core/texts/asText';
import { constructUri } from '@/core/texts/urlUtils';
import { velmoraSlide } from '@/ui/base/imageAssets';
import type { CarouselCardSize } from '@/ui/display/useCarouselSlideSize';
import type { HomeCarouselSlide } from './HomeCarouselSlide';
import { MiniDashboard } from './MiniDashboard';
import { Slide } from './Slide';
import { VelmoraCardsSkeleton } from './skeletons';

export const carouselTitle = 'Velmora';

export type Membership = {
  /** Undefined for guests, for users who are not members, and after a failed load. */
  profile: VelmoraProfile | undefined;
  isLoggedIn: boolean;
  isLoadingProfile?: boolean;
};

const signIn = () => NavigationService.navigate(Routes.Login({}));
const join = () => NavigationService.navigate(Routes.VelmoraPrompt({ showSkipButton: false }));

/** The carousel's first card: the member's own, or an invitation to sign in or to join. */
export function VelmoraProfileCard({
  profile,
  isLoggedIn,
  isLoadingProfile,
  cardSize,
}: Membership & { cardSize: CarouselCardSize }) {
  if (isLoadingProfile) return <VelmoraCardsSkeleton cardSize={cardSize} noMarginLeft />;
  if (isLoggedIn && profile) return <MiniDashboard profile={profile} cardSize={cardSize} />;
  return (
    <Slide
      titleText={isLoggedIn ? 'Join Velmora' : 'Sign In or Sign Up'}
      bodyText="Get $5 off your next $20 purchase!"
      assetImage={velmoraSlide}
      colorScheme="Black_Yellow"
      cardSize={cardSize}
      carouselTitle={carouselTitle}
      onCardPress={isLoggedIn ? join : signIn}
    />
  );
}

type VelmoraCardProps = { item: HomeCarouselSlide; triggerAction: (url?: string) => void };

/** A card that the flag configures. */
export const VelmoraCard = ({ item, triggerAction }: VelmoraCardProps) => (
  <Slide
    titleText={item.titleText}
    bodyText={item.bodyText}
    image={item.image}
    colorScheme={item.colorScheme}
    cardSize={item.cardSize}
    carouselTitle={carouselTitle}
    disabled={!item.action}
    onCardPress={() => triggerAction(constructUri(asText(item.action)))}
  />
);
