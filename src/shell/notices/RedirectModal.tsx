import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { AppActionService } from '@/core/actions/AppActionService';
import { LinkingService } from '@/core/actions/LinkingService';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { logger } from '@/core/api/logger';
import { actions, getIsSplashHidden, getRedirectUrl } from '@/core/store/appLifecycle';
import { useActions } from '@/core/store/useActions';
import { redactUrl } from '@/core/texts/redactUrl';
import { resolveUrl } from '@/core/texts/urlUtils';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { backdropOpacity, dialogWidth, scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { ActionButton } from '@/ui/controls/ActionButton';
import { ORVIconGray } from '@/ui/icons/brandMarks';
import { CustomModal } from '@/ui/modals/CustomModal';
import { useLatest } from './useLatest';

/** Asks the user before a link leaves the app. */
export function RedirectModal() {
  const redirectUrl = useSelector(getRedirectUrl);
  const isSplashHidden = useSelector(getIsSplashHidden);
  const { clearRedirectUrl } = useActions(actions);
  const acceptedUrl = useRef<string>(undefined);

  const accept = () => {
    if (!redirectUrl) return;
    AnalyticsService.trackGAEvent({
      category: EventCategory.MobileAppLink,
      action: 'outbound link to website',
      label: redactUrl(redirectUrl),
    });
    acceptedUrl.current = redirectUrl;
    clearRedirectUrl();
  };
  // Not before: the phone would show the half-gone modal when the user comes back.
  const leave = () => {
    if (!acceptedUrl.current) return;
    const url = resolveUrl(acceptedUrl.current);
    acceptedUrl.current = undefined;
    LinkingService.openUrl(url).catch((error) => logger.warn('Error opening a link', error));
  };

  const shownUrl = useLatest(redirectUrl);
  if (!shownUrl) return null;
  const isWebsite = AppActionService.matchDomain(shownUrl);
  const title = isWebsite ? 'Go to Website?' : 'Open Link?';
  return (
    <CustomModal
      isVisible={isSplashHidden && !!redirectUrl}
      accessibilityLabel={title}
      backdropColor={palette.black}
      backdropOpacity={backdropOpacity.semiFull}
      animationIn="zoomIn"
      animationOut="zoomOut"
      onBackdropPress={clearRedirectUrl}
      onBackButtonPress={clearRedirectUrl}
      onModalHide={leave}
    >
      <View style={styles.card}>
        <View style={styles.icon}>
          <ORVIconGray width={iconSize} height={iconSize} />
        </View>
        <ScaledText accessibilityRole="header" style={styles.title}>
          {title}
        </ScaledText>
        <ScaledText style={styles.text}>
          {isWebsite
            ? 'This information will take you to the Orvane Auto Parts website.'
            : 'This link will take you to an external website.'}
        </ScaledText>
        <ActionButton onPress={accept}>Okay</ActionButton>
        <ActionButton color="secondary" onPress={clearRedirectUrl}>
          Cancel
        </ActionButton>
      </View>
    </CustomModal>
  );
}

const iconSize = scale(90);

const styles = StyleSheet.create({
  card: {
    ...dialogWidth,
    gap: scale(8),
    padding: scale(16),
    paddingTop: iconSize / 2 + scale(16),
    borderRadius: scale(12),
    backgroundColor: palette.pure,
  },
  icon: { position: 'absolute', top: -iconSize / 2, alignSelf: 'center' },
  title: { ...typography.title, textAlign: 'center' },
  text: { ...typography.bodyDemi, marginBottom: scale(16), textAlign: 'center' },
});
