import { StyleSheet } from 'react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { ScreenType } from '@/ui/base/screenUtils';
import { typography } from '@/ui/base/typography';
import { useAppActions } from '@/ui/base/useAppActions';
import { type StyleSetting, useStyles } from '@/ui/base/useStyles';
import { TextButton } from '@/ui/controls/TextButton';
import { RemoteImage } from '@/ui/display/RemoteImage';
import { LoadingIndicator } from '@/ui/screen/LoadingIndicator';
import type { CategorySuggestion } from '../suggestions/useMostUsedCategorySuggestions';

interface Props {
  categorySuggestion: CategorySuggestion;
  withRightMargin: boolean;
}

/** One pill under the home screen's search box. */
export function SearchCategorySuggestion({
  categorySuggestion: { name, url, image },
  withRightMargin,
}: Props) {
  const { styles } = useStyles(createStyles);
  const { createAndExecuteAppAction, isFollowing } = useAppActions();

  const open = () => {
    AnalyticsService.trackGAEvent({
      category: EventCategory.Home,
      action: 'top category',
      label: name.toLowerCase(),
    });
    AnalyticsService.trackSelectContent({ contentType: 'top categories', itemId: name });
    createAndExecuteAppAction(url);
  };

  return (
    <TextButton accessibilityLabel={name} onPress={open} style={[styles.pill, withRightMargin && styles.gap]}>
      {isFollowing ? (
        <LoadingIndicator visible size="small" />
      ) : (
        <>
          <RemoteImage uri={image} style={styles.image} />
          <ScaledText numberOfLines={1} style={styles.name}>
            {name}
          </ScaledText>
        </>
      )}
    </TextButton>
  );
}

function createStyles({ screenType, fontSizeScaleFactor }: StyleSetting) {
  const isBig = screenType === ScreenType.BIG;
  return StyleSheet.create({
    // The pill widens with its text, so that enlarging a name doesn't cut it shorter.
    pill: { alignItems: 'center', width: scale(isBig ? 108 : 80, fontSizeScaleFactor), minHeight: scale(90) },
    gap: { marginRight: scale(isBig ? 8 : 4) },
    image: { width: scale(80), height: scale(70) },
    name: { ...typography.captionDemi, maxWidth: '100%', marginTop: scale(4), textAlign: 'center' },
  });
}
