import { useMemo } from 'react';
import { useSelector } from 'react-redux';
import { callPhone, customerServiceNumberOnly, messagePhone } from '@/core/actions/contactUtils';
import { useSurveyUrlWithQueryParams } from '@/core/actions/useSurveyUrlWithQueryParams';
import { DeviceInfoService } from '@/core/api/DeviceInfoService';
import { UserStateRepositoryImpl } from '@/core/api/UserStateRepositoryImpl';
import { ReferenceKey } from '@/core/config/ReferenceKey';
import { type FlagOf, LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { useFlag } from '@/core/flags/useFlag';
import { useWatchedFlag } from '@/core/flags/useWatchedFlag';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { getAppConfigUrls } from '@/core/store/config';
import { buildConfig } from '@/platform/runtime/buildConfig';
import { LiveChatModule } from '@/platform/vendors/LiveChatModule';
import { useAppActions } from '@/ui/base/useAppActions';
import type { IconImage } from '@/ui/icons/drawIcon';
import { PhoneIcon } from '@/ui/icons/storeIcons';
import {
  BugIcon,
  ChatIcon,
  CustomerServiceIcon,
  HelpDeskIcon,
  RequestFormIcon,
  TextMessageIcon,
  ThumbsUpIcon,
} from '@/ui/icons/supportIcons';
import { BottomTabTray } from './BottomTabTray';
import { initialLiveChatOperationHoursConfig, isLiveChatOpen } from './isLiveChatOpen';
import { type MenuItem, TrayMenu } from './TrayMenu';

interface Props {
  isVisible: boolean;
  hideTray: () => void;
  defaultStorePhone?: string;
}

const getUrls = getAppConfigUrls();

const device = {
  appVersion: buildConfig('VERSION'),
  systemInfo: DeviceInfoService.systemInfo,
  deviceName: DeviceInfoService.deviceName,
};

/** The ways to contact customer support and the user's store. Each can be turned off by a flag. */
export function ContactTray({ isVisible, hideTray, defaultStorePhone }: Props) {
  const isChatOpen = useIsChatOpen(isVisible);
  const canText = useIsOffered(LaunchDarklyFlags.EnableContactMenuTextCustomerSupport);
  const canCall = useIsOffered(LaunchDarklyFlags.EnableContactMenuCallCustomerSupport);
  const canSubmitRequest = useIsOffered(LaunchDarklyFlags.EnableContactMenuSubmitARequest);
  const hasHelpDesk = useIsOffered(LaunchDarklyFlags.EnableContactMenuHelpDesk);
  const canGiveFeedback = useIsOffered(LaunchDarklyFlags.EnableContactMenuHelpUsImproveTheApp);
  const canCallStore = useIsOffered(LaunchDarklyFlags.EnableContactMenuCallYourSelectedStore);
  const canReportBug = useIsOffered(LaunchDarklyFlags.EnableContactMenuReportProblem);
  const feedbackUrl = useSurveyUrlWithQueryParams(
    useFlag<string>(LaunchDarklyFlags.ConfigureContactTrayCustomerSurveyUrl, 'none'),
  );
  const bugReportUrl = useSurveyUrlWithQueryParams(
    useFlag<string>(LaunchDarklyFlags.ConfigureBugReportCustomerSurveyUrl, 'none'),
    device,
  );
  const urls = useSelector(getUrls);
  const { createAndExecuteAppAction } = useAppActions();

  const openReference = (key: ReferenceKey) => () => createAndExecuteAppAction(urls[key]);

  const items = [
    isChatOpen && item('Live Chat', ChatIcon, startChat),
    canText && item('Text Customer Support', TextMessageIcon, () => messagePhone(customerServiceNumberOnly)),
    canCall && item('Call Customer Support', CustomerServiceIcon, () => callPhone(customerServiceNumberOnly)),
    canSubmitRequest && item('Submit a Request', RequestFormIcon, openReference(ReferenceKey.SUBMIT_REQUEST)),
    hasHelpDesk && item('Help Desk', HelpDeskIcon, openReference(ReferenceKey.HELP_DESK)),
    canGiveFeedback &&
      feedbackUrl &&
      item('Help Us Improve the App', ThumbsUpIcon, () => openSurvey('Feedback', feedbackUrl)),
    canCallStore &&
      defaultStorePhone &&
      item('Call Your Selected Store', PhoneIcon, () => callPhone(defaultStorePhone)),
    canReportBug &&
      bugReportUrl &&
      item('Report a Bug', BugIcon, () => openSurvey('Bug Report', bugReportUrl)),
  ].filter((row) => !!row);
  return (
    <BottomTabTray
      isVisible={isVisible}
      hideTray={hideTray}
      title="Contact Us"
      accessibilityLabel="Contact Us"
    >
      <TrayMenu items={items} closeTray={hideTray} />
    </BottomTabTray>
  );
}

const item = (element: string, icon: IconImage, onPress: () => void): MenuItem => ({
  key: element,
  element,
  icon,
  onPress,
});

const openSurvey = (surveyType: 'Feedback' | 'Bug Report', url: string) =>
  NavigationService.navigate(Routes.CustomerSurvey({ surveyType, url, additionalInformation: {} }));

const useIsOffered = (flag: FlagOf<boolean>, byDefault = true): boolean => useWatchedFlag(flag, byDefault);

/** Updated only when the tray opens or closes, so that the row doesn't appear or vanish under a finger. */
function useIsChatOpen(isVisible: boolean): boolean {
  const isOffered = useIsOffered(LaunchDarklyFlags.EnableContactMenuLiveChat, false);
  const hours = useFlag(
    LaunchDarklyFlags.ConfigureLiveChatOperationHours,
    initialLiveChatOperationHoursConfig,
  );
  // biome-ignore lint/correctness/useExhaustiveDependencies: see above
  return useMemo(() => isOffered && isLiveChatOpen(hours), [isVisible, isOffered, hours]);
}

function startChat(): void {
  const { firstName, lastName, email } = UserStateRepositoryImpl.userProfile$.value ?? {};
  LiveChatModule.startChat(firstName, lastName, email);
}
