import { StyleSheet, View } from 'react-native';
import { getDynamicPageId } from '@/core/actions/dynamicPageHelpers';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { usePlainObservable } from '@/core/streams/usePlainObservable';
import { nameByAddress } from '@/core/texts/nameByAddress';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale, shadow } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useAppActions } from '@/ui/base/useAppActions';
import { TextButton } from '@/ui/controls/TextButton';
import { RemoteImage } from '@/ui/display/RemoteImage';
import { CardSection } from './CardSection';
import { defaultSlidesArray } from './defaultAdvice';
import { type ProjectAdviceSlide, readPictureSlides, watchFlagContent } from './flagContent';
import { ProjectAdviceSkeleton } from './skeletons';

const loadData = () =>
  watchFlagContent(
    LaunchDarklyFlags.ConfigureHomeProjectAdvice,
    { slides: defaultSlidesArray },
    readPictureSlides,
  );

const renderTile = ({ item }: { item: ProjectAdviceSlide }) => <AdviceTile {...item} />;

/** A row of tiles that open the website's advice and project pages. */
export function ProjectAdvice() {
  const { data, loading } = usePlainObservable(loadData, [], { retryOnScreenFocus: false });
  return (
    <CardSection
      title="Project Advice"
      isLoading={loading}
      skeleton={<ProjectAdviceSkeleton />}
      cards={data}
      renderCard={renderTile}
    />
  );
}

function AdviceTile({ label, image, action }: ProjectAdviceSlide) {
  const { createAndExecuteAppAction } = useAppActions();
  const open = () => {
    const pageId = getDynamicPageId(action);
    if (pageId)
      AnalyticsService.trackGAEvent({
        category: EventCategory.Home,
        action: 'project advice',
        label: pageId,
      });
    AnalyticsService.trackSelectContent({ contentType: 'project advice', itemId: label });
    createAndExecuteAppAction(action);
  };
  return (
    <TextButton accessibilityLabel={label || nameByAddress(action)} onPress={open} style={styles.tile}>
      <RemoteImage uri={image} contentFit="cover" style={styles.image} />
      {!!label && (
        <View style={styles.caption}>
          <ScaledText numberOfLines={2} style={styles.label}>
            {label}
          </ScaledText>
        </View>
      )}
    </TextButton>
  );
}

const radius = scale(8);

const styles = StyleSheet.create({
  // Large text makes the tiles taller, all by the same amount.
  tile: {
    flexGrow: 1,
    width: scale(148),
    minHeight: scale(142),
    borderRadius: radius,
    backgroundColor: palette.pure,
    ...shadow,
  },
  image: { width: scale(148), height: scale(83), borderTopLeftRadius: radius, borderTopRightRadius: radius },
  caption: { flexGrow: 1, justifyContent: 'center', paddingHorizontal: scale(8), paddingVertical: scale(4) },
  label: { ...typography.smallDemi, textAlign: 'center' },
});
