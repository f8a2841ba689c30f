import { StyleSheet } from 'react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { usePlainObservable } from '@/core/streams/usePlainObservable';
import { nameByAddress } from '@/core/texts/nameByAddress';
import { palette } from '@/ui/base/palette';
import { scale, shadow } from '@/ui/base/scale';
import { useAppActions } from '@/ui/base/useAppActions';
import { TextButton } from '@/ui/controls/TextButton';
import { RemoteImage } from '@/ui/display/RemoteImage';
import { CardSection } from './CardSection';
import { defaultSlidesArray } from './defaultBrands';
import { type ProjectAdviceSlide, readPictureSlides, watchFlagContent } from './flagContent';
import { PerformanceBrandsSkeleton } from './skeletons';

const loadBrands = () =>
  watchFlagContent(
    LaunchDarklyFlags.ConfigureHomePerformanceBrands,
    { slides: defaultSlidesArray },
    readPictureSlides,
  );

const renderBrand = ({ item }: { item: ProjectAdviceSlide }) => <BrandCard {...item} />;

/** A row of logos, each of which opens the brand's products. */
export function PerformanceBrands() {
  const { data, loading } = usePlainObservable(loadBrands, [], { retryOnScreenFocus: false });
  return (
    <CardSection
      title="Performance Brands"
      isLoading={loading}
      skeleton={<PerformanceBrandsSkeleton />}
      cards={data}
      renderCard={renderBrand}
    />
  );
}

function BrandCard({ label, image, action }: ProjectAdviceSlide) {
  const { createAndExecuteAppAction } = useAppActions();
  const open = () => {
    AnalyticsService.trackGAEvent({ category: EventCategory.Home, action: 'performance brands', label });
    AnalyticsService.trackSelectContent({ contentType: 'performance brands', itemId: label });
    createAndExecuteAppAction(action);
  };
  return (
    <TextButton accessibilityLabel={label || nameByAddress(action)} onPress={open} style={styles.card}>
      <RemoteImage uri={image} style={styles.logo} />
    </TextButton>
  );
}

const styles = StyleSheet.create({
  card: { padding: scale(10), borderRadius: scale(8), backgroundColor: palette.pure, ...shadow },
  logo: { width: scale(80), height: scale(80) },
});
