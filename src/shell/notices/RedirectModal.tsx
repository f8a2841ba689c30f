import { useRef } from 'react';
import { useSelector } from 'react-redux';
import { LinkingService } from '@/core/actions/LinkingService';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { logger } from '@/core/api/logger';
import { actions, getIsSplashHidden, getRedirectUrl } from '@/core/store/appLifecycle';
import { useActions } from '@/core/store/useActions';
import { redactUrl } from '@/core/texts/redactUrl';
import { resolveUrl } from '@/core/texts/urlUtils';
import { useWasEver } from '@/ui/modals/useWasEver';
import { RedirectDialog } from './RedirectDialog';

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
  // Open the link only now, or the phone would show the half-closed modal when the user returns.
  const leave = () => {
    if (!acceptedUrl.current) return;
    const url = resolveUrl(acceptedUrl.current);
    acceptedUrl.current = undefined;
    LinkingService.openUrl(url).catch((error) => logger.warn('Error opening a link', error));
  };

  if (!useWasEver(!!redirectUrl)) return null;
  return (
    <RedirectDialog
      url={redirectUrl}
      isVisible={isSplashHidden && !!redirectUrl}
      onAccept={accept}
      onCancel={clearRedirectUrl}
      onModalHide={leave}
    />
  );
}
